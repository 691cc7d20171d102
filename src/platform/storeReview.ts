import { isAvailableAsync, requestReview } from 'expo-store-review';

export function isStoreReviewAvailable(): Promise<boolean> {
  return isAvailableAsync();
}

/** Requests the store's review dialog; the store decides whether it appears. False if the request fails. */
export async function askForStoreReview(): Promise<boolean> {
  try {
    await requestReview();
    return true;
  } catch {
    return false;
  }
}
