import {
  cacheDirectory,
  deleteAsync,
  documentDirectory,
  makeDirectoryAsync,
  moveAsync,
  readDirectoryAsync,
} from 'expo-file-system/legacy';

const COPIES = `${documentDirectory}photo-copies/`;
/** Where the app's camera leaves its files. */
const TAKEN = `${cacheDirectory}Camera/`;

/** Moves the temporary file of a photo to the app's own folder. Returns its new URI. */
export async function copyPhoto(from: string): Promise<string> {
  await makeDirectoryAsync(COPIES, { intermediates: true });
  const to = `${COPIES}${Date.now()}.jpg`;
  await moveAsync({ from, to });
  return to;
}

/** Corrects the paths of copies in a stored text: on iOS, each app update moves the app's files to another folder. */
export const updateCopyPaths = (stored: string): string =>
  stored.replace(/file:[^"]*\/photo-copies\//g, COPIES);

/** Deletes all copies except these, and all other files of the app's camera. */
export async function deleteOtherCopies(uris: string[]): Promise<void> {
  const files = (await Promise.all([COPIES, TAKEN].map(filesIn))).flat();
  const unused = files.filter(uri => !uris.includes(uri));
  await Promise.all(unused.map(uri => deleteAsync(uri, { idempotent: true })));
}

async function filesIn(folder: string): Promise<string[]> {
  const names = await readDirectoryAsync(folder).catch(() => []); // the folder does not exist before its first file
  return names.map(name => folder + name);
}
