import { NotAllowedError } from './NotAllowedError';
import { isAllowed } from './preview/permissions';
import { takenNow } from './takenNow';
import type { LibraryPhotoRecord, TakenPhoto } from './types';

/** The preview keeps no photos; a photo that cannot be loaded fails as on a phone. */
async function load(url: string): Promise<boolean> {
  const photo = new Image();
  photo.src = url;
  await photo.decode();
  return true;
}

export const savePhoto = load;
export const sharePhoto = (url: string, _loaded: () => void) => load(url);

export async function saveToCameraRoll(image: TakenPhoto): Promise<LibraryPhotoRecord> {
  if (!isAllowed('photos')) throw new NotAllowedError('new photos');
  return takenNow(image);
}
