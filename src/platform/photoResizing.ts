import { deleteAsync } from 'expo-file-system/legacy';
import { Image } from 'expo-image';
import type { ImageRef as LoadedImage } from 'expo-image';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import type { ImageManipulatorContext, ImageRef } from 'expo-image-manipulator';
import { os } from './os';
import type { LibraryPhotoRecord } from './types';

const PROFILE_SIDE = 1080;

// For the preview, the package's types declare it as a class.
const manipulator = ImageManipulator as unknown as {
  manipulate(photo: string | ImageRef | LoadedImage): ImageManipulatorContext;
};

/**
 * On Android, photos are decoded no larger than needed. At full size, a photo of 50 megapixels takes up to 400 MB, and
 * shrinking it afterwards leaves jagged edges.
 */
async function open(photo: string, maxSide: number): Promise<ImageManipulatorContext> {
  if (os === 'android') {
    try {
      const uri = `${photo}?read=${Date.now()}`; // otherwise an edited photo comes from the cache, as it was before
      const small = await Image.loadAsync(uri, { maxWidth: maxSide, maxHeight: maxSide });
      const opened = manipulator.manipulate(small);
      small.release();
      return opened;
    } catch {
      // Animated images, for instance, can only be decoded at full size.
    }
  }
  return manipulator.manipulate(photo);
}

/** Crops a photo to the square in its middle, as profiles show it. Returns the URI of a JPEG. */
export async function resizeAndCropImage(identifier: string): Promise<string> {
  const photo = await (await open(identifier, 2 * PROFILE_SIDE)).renderAsync();
  const side = Math.min(photo.width, photo.height);
  const square = manipulator.manipulate(photo).crop({
    originX: Math.floor((photo.width - side) / 2),
    originY: Math.floor((photo.height - side) / 2),
    width: side,
    height: side,
  });
  if (side > PROFILE_SIDE) square.resize({ width: PROFILE_SIDE });
  const copy = await square.renderAsync();
  const { uri } = await copy.saveAsync({ format: SaveFormat.JPEG, compress: 0.85 });
  return uri;
}

/** The largest width and height of uploaded photos (pixels). */
const MAX_SIDE = 1440;

/** Makes copies for the upload with a review, in the same order. Rejects if a photo cannot be read. */
export async function resizeImages(photos: LibraryPhotoRecord[]): Promise<string[]> {
  const uris: string[] = [];
  // One after the other, because thirty photos at once would not fit into a phone's memory.
  for (const { identifier } of photos) {
    // oxlint-disable-next-line no-await-in-loop
    const original = await open(identifier, MAX_SIDE);
    // oxlint-disable-next-line no-await-in-loop
    const photo = await original.renderAsync();
    const resizing = manipulator.manipulate(photo);
    if (Math.max(photo.width, photo.height) > MAX_SIDE) {
      resizing.resize(photo.width > photo.height ? { width: MAX_SIDE } : { height: MAX_SIDE });
    }
    // oxlint-disable-next-line no-await-in-loop
    const copy = await resizing.renderAsync();
    // oxlint-disable-next-line no-await-in-loop
    const file = await copy.saveAsync({ format: SaveFormat.JPEG, compress: 0.85 });
    uris.push(file.uri);
    // Until then, all of their pixels stay in memory.
    for (const used of [original, photo, resizing, copy]) used.release();
  }
  return uris;
}

/** Deletes such a copy. */
export function removeImageForTag(uri: string): void {
  deleteAsync(uri, { idempotent: true }).catch(() => {}); // the phone also clears its cache by itself
}
