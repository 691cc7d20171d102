import { launchImageLibraryAsync } from 'expo-image-picker';
import { copyPhoto } from './photoCopies';
import { takenNow } from './takenNow';
import type { LibraryPhotoRecord } from './types';

/**
 * Lets the user choose a photo in Android's own photo picker, which also lists photos in the cloud. Null if they
 * cancel. The app can read the original only for a while, so it keeps a copy.
 */
export async function getPhotoViaMore(): Promise<LibraryPhotoRecord | null> {
  const { assets } = await launchImageLibraryAsync({ mediaTypes: ['images'] });
  const [chosen] = assets ?? [];
  if (!chosen) return null;
  const uri = await copyPhoto(chosen.uri);
  // The picker does not say when the photo was taken.
  return { ...takenNow({ uri, width: chosen.width, height: chosen.height }), takenAt: null };
}
