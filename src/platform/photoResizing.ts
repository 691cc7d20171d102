import { deleteAsync } from 'expo-file-system/legacy';
import { Image } from 'expo-image';
import type { ImageRef as LoadedImage } from 'expo-image';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import type { ImageManipulatorContext, ImageRef } from 'expo-image-manipulator';
import { os } from './os';
import type { LibraryPhotoRecord } from './types';

const SIDE = 1080;

// The package's types call it a class where they are read for the preview.
const manipulator = ImageManipulator as unknown as {
  manipulate(photo: string | ImageRef | LoadedImage): ImageManipulatorContext;
};

/**
 * Android reads a photo no finer than it is needed. Whole, one of 50 megapixels takes up to 400 MB, and shrinking it
 * afterwards leaves jagged edges.
 */
async function open(photo: string, longest: number): Promise<ImageManipulatorContext> {
  if (os === 'android') {
    try {
      const address = `${photo}?read=${Date.now()}`; // or an edited photo would come as it was before
      const small = await Image.loadAsync(address, { maxWidth: longest, maxHeight: longest });
      const opened = manipulator.manipulate(small);
      small.release();
      return opened;
    } catch {
      // Moving pictures, for instance, only open whole.
    }
  }
  return manipulator.manipulate(photo);
}

/** Makes the square that profiles show: a JPEG of the photo's middle. Gives back its address. */
export async function resizeAndCropImage(identifier: string): Promise<string> {
  const photo = await (await open(identifier, 2 * SIDE)).renderAsync();
  const side = Math.min(photo.width, photo.height);
  const square = manipulator.manipulate(photo).crop({
    originX: Math.floor((photo.width - side) / 2),
    originY: Math.floor((photo.height - side) / 2),
    width: side,
    height: side,
  });
  if (side > SIDE) square.resize({ width: SIDE });
  const copy = await square.renderAsync();
  const { uri } = await copy.saveAsync({ format: SaveFormat.JPEG, compress: 0.85 });
  return uri;
}

/** Photos leave no wider and no higher than this. */
const LONGEST = 1440;

/** Makes the copies that reviews are sent with, in the same order. Fails when one cannot be read. */
export async function resizeImages(photos: LibraryPhotoRecord[]): Promise<string[]> {
  const uris: string[] = [];
  // One after the other: thirty photos at once would not fit into a phone's memory.
  for (const { identifier } of photos) {
    // oxlint-disable-next-line no-await-in-loop
    const original = await open(identifier, LONGEST);
    // oxlint-disable-next-line no-await-in-loop
    const photo = await original.renderAsync();
    const resizing = manipulator.manipulate(photo);
    if (Math.max(photo.width, photo.height) > LONGEST) {
      resizing.resize(photo.width > photo.height ? { width: LONGEST } : { height: LONGEST });
    }
    // oxlint-disable-next-line no-await-in-loop
    const copy = await resizing.renderAsync();
    // oxlint-disable-next-line no-await-in-loop
    const file = await copy.saveAsync({ format: SaveFormat.JPEG, compress: 0.85 });
    uris.push(file.uri);
    // The phone keeps all their pixels until then.
    for (const used of [original, photo, resizing, copy]) used.release();
  }
  return uris;
}

/** Throws such a copy away. */
export function removeImageForTag(uri: string): void {
  deleteAsync(uri, { idempotent: true }).catch(() => {}); // the phone clears its cache by itself, too
}
