import { isAvailableAsync, requestReview } from 'expo-store-review';

export function isStoreReviewAvailable(): Promise<boolean> {
  return isAvailableAsync();
}

/** True when the store's review window was asked for; the store decides whether it shows. */
export async function askForStoreReview(): Promise<boolean> {
  try {
    await requestReview();
    return true;
  } catch {
    return false;
  }
}
