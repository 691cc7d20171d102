import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import type { ImageManipulatorContext, ImageRef } from 'expo-image-manipulator';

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
