export function isStoreReviewAvailable(): Promise<boolean> {
  return Promise.resolve(true);
}

export function askForStoreReview(): Promise<boolean> {
  return Promise.resolve(true);
}
