import { Image } from 'expo-image';

/** Deletes all cached photos, so that the next user of this phone finds none of them. */
export async function clearPhotoCache(): Promise<void> {
  await Image.clearMemoryCache();
  await Image.clearDiskCache();
}
