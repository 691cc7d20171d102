import {
  cacheDirectory,
  deleteAsync,
  documentDirectory,
  makeDirectoryAsync,
  moveAsync,
  readDirectoryAsync,
} from 'expo-file-system/legacy';

const COPIES = `${documentDirectory}photo-copies/`;

/** Takes in the file of a photo that the phone lends for a while only. Gives back its new address. */
export async function copyPhoto(from: string): Promise<string> {
  await makeDirectoryAsync(COPIES, { intermediates: true });
  const to = `${COPIES}${Date.now()}.jpg`;
  await moveAsync({ from, to });
  return to;
}

/** Throws away all copies but these, and what the app's camera has left: nobody needs its files any longer. */
export async function keepCopies(uris: string[]): Promise<void> {
  await deleteAsync(`${cacheDirectory}Camera`, { idempotent: true });
  const names = await readDirectoryAsync(COPIES).catch(() => []); // not there before the first copy
  const forgotten = names.map(name => COPIES + name).filter(uri => !uris.includes(uri));
  await Promise.all(forgotten.map(uri => deleteAsync(uri, { idempotent: true })));
}
