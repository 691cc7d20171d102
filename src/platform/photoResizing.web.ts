import type { LibraryPhotoRecord } from './types';

const SIDE = 1080;

/** Makes the square that profiles show: a JPEG of the photo's middle. Gives back its address. */
export async function resizeAndCropImage(identifier: string): Promise<string> {
  const photo = await createImageBitmap(await (await fetch(identifier)).blob());
  const shorter = Math.min(photo.width, photo.height);
  const side = Math.min(shorter, SIDE);
  const width = (photo.width * side) / shorter;
  const height = (photo.height * side) / shorter;

  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = side;
  const middle = [(side - width) / 2, (side - height) / 2] as const;
  canvas.getContext('2d')!.drawImage(photo, ...middle, width, height);
  return canvas.toDataURL('image/jpeg', 0.85);
}

/** Makes the copies that reviews are sent with, in the same order. Fails when one cannot be read. */
export function resizeImages(photos: LibraryPhotoRecord[]): Promise<string[]> {
  return Promise.all(
    photos.map(async ({ identifier }) => {
      const photo = await fetch(identifier);
      if (!photo.ok) throw new Error('The photo cannot be read');
      return URL.createObjectURL(await photo.blob());
    }),
  );
}

/** Throws such a copy away. */
export function removeImageForTag(uri: string): void {
  URL.revokeObjectURL(uri);
}
