import { deleteAsync } from 'expo-file-system/legacy';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import type { ImageManipulatorContext, ImageRef } from 'expo-image-manipulator';
import type { LibraryPhotoRecord } from './types';

const SIDE = 1080;

interface Manipulator {
  manipulate(photo: string | ImageRef): ImageManipulatorContext;
}

/** Makes the square that profiles show: a JPEG of the photo's middle. Gives back its address. */
export async function resizeAndCropImage(identifier: string): Promise<string> {
  // The package's types call it a class where they are read for the preview.
  const manipulator = ImageManipulator as unknown as Manipulator;
  const photo = await manipulator.manipulate(identifier).renderAsync();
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
  const manipulator = ImageManipulator as unknown as Manipulator;
  const uris: string[] = [];
  // One after the other: thirty photos at once would not fit into a phone's memory.
  for (const { identifier } of photos) {
    const original = manipulator.manipulate(identifier);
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
    // The phone keeps all their pixels until then, 200 MB for a photo of 50 megapixels.
    for (const used of [original, photo, resizing, copy]) used.release();
  }
  return uris;
}

/** Throws such a copy away. */
export function removeImageForTag(uri: string): void {
  deleteAsync(uri, { idempotent: true }).catch(() => {}); // the phone clears its cache by itself, too
}
