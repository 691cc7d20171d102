import { NotAllowedError } from './NotAllowedError';
import { isAllowed } from './preview/permissions';
import { takenNow } from './takenNow';
import type { LibraryPhotoRecord, TakenPhoto } from './types';

/** The preview saves no photos. A photo that cannot be loaded is an error, as on a phone. */
async function load(url: string): Promise<boolean> {
  const photo = new Image();
  photo.src = url;
  await photo.decode();
  return true;
}

export const savePhoto = load;
export const sharePhoto = (url: string, _onLoaded: () => void) => load(url);

export async function saveToCameraRoll(image: TakenPhoto): Promise<LibraryPhotoRecord> {
  if (!isAllowed('photos')) throw new NotAllowedError('new photos');
  return takenNow(image);
}
