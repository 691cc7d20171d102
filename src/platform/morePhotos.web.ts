import { samplePhoto } from './preview/samplePhotos';
import type { LibraryPhotoRecord } from './types';

/** Stands in for Android's own photo picker; the chosen photo is always the same. */
export function getPhotoViaMore(): Promise<LibraryPhotoRecord | null> {
  return Promise.resolve(samplePhoto(777));
}
