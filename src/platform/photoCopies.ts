import {
  cacheDirectory,
  deleteAsync,
  documentDirectory,
  makeDirectoryAsync,
  moveAsync,
  readDirectoryAsync,
} from 'expo-file-system/legacy';

const COPIES = `${documentDirectory}photo-copies/`;
/** What the app's camera leaves. */
const TAKEN = `${cacheDirectory}Camera/`;

/** Takes in the file of a photo that the phone lends for a while only. Gives back its new address. */
export async function copyPhoto(from: string): Promise<string> {
  await makeDirectoryAsync(COPIES, { intermediates: true });
  const to = `${COPIES}${Date.now()}.jpg`;
  await moveAsync({ from, to });
  return to;
}

/** For texts that name copies: with each update an iPhone moves all that the app keeps to another folder. */
export const updateCopyPaths = (stored: string): string =>
  stored.replace(/file:[^"]*\/photo-copies\//g, COPIES);

/** Throws away all copies but these, and all other files of the app's camera. */
export async function deleteOtherCopies(uris: string[]): Promise<void> {
  const files = (await Promise.all([COPIES, TAKEN].map(filesIn))).flat();
  const forgotten = files.filter(uri => !uris.includes(uri));
  await Promise.all(forgotten.map(uri => deleteAsync(uri, { idempotent: true })));
}

async function filesIn(folder: string): Promise<string[]> {
  const names = await readDirectoryAsync(folder).catch(() => []); // not there before its first file
  return names.map(name => folder + name);
}
