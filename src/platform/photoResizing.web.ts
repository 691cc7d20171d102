import type { LibraryPhotoRecord } from './types';

const PROFILE_SIDE = 1080;

/** Crops a photo to the square in its middle, as profiles show it. Returns the URI of a JPEG. */
export async function resizeAndCropImage(identifier: string): Promise<string> {
  const photo = await createImageBitmap(await (await fetch(identifier)).blob());
  const shorter = Math.min(photo.width, photo.height);
  const side = Math.min(shorter, PROFILE_SIDE);
  const width = (photo.width * side) / shorter;
  const height = (photo.height * side) / shorter;

  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = side;
  const middle = [(side - width) / 2, (side - height) / 2] as const;
  canvas.getContext('2d')!.drawImage(photo, ...middle, width, height);
  return canvas.toDataURL('image/jpeg', 0.85);
}

/** Makes copies for the upload with a review, in the same order. Rejects if a photo cannot be read. */
export function resizeImages(photos: LibraryPhotoRecord[]): Promise<string[]> {
  return Promise.all(
    photos.map(async ({ identifier }) => {
      const photo = await fetch(identifier);
      if (!photo.ok) throw new Error('The photo cannot be read');
      return URL.createObjectURL(await photo.blob());
    }),
  );
}

/** Deletes such a copy. */
export function removeImageForTag(uri: string): void {
  URL.revokeObjectURL(uri);
}
