import { samplePhoto } from './preview/samplePhotos';
import type { LibraryPhotoRecord } from './types';

/** Lets the user choose a photo in Android's own chooser; here it is always the same. */
export function getPhotoViaMore(): Promise<LibraryPhotoRecord | null> {
  return Promise.resolve(samplePhoto(777));
}
