import { launchImageLibraryAsync } from 'expo-image-picker';
import { copyPhoto } from './photoCopies';
import { takenNow } from './takenNow';
import type { LibraryPhotoRecord } from './types';

/**
 * Lets the user choose a photo in Android's own chooser, which also knows those in the cloud. Null when
 * they leave it. Android lends the original for a while only, so the app keeps a copy.
 */
export async function getPhotoViaMore(): Promise<LibraryPhotoRecord | null> {
  const { assets } = await launchImageLibraryAsync({ mediaTypes: ['images'] });
  const [chosen] = assets ?? [];
  if (!chosen) return null;
  const uri = await copyPhoto(chosen.uri);
  // Nobody tells when it was taken.
  return { ...takenNow({ uri, width: chosen.width, height: chosen.height }), takenAt: null };
}
