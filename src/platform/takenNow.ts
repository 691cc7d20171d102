import type { LibraryPhotoRecord, TakenPhoto } from './types';

/** The record of a photo that has just been taken. */
export const takenNow = (image: TakenPhoto): LibraryPhotoRecord => ({
  identifier: image.uri,
  image,
  mediaType: 'image',
  takenAt: new Date().toISOString(),
  location: null,
  isScreenShot: false,
});
