import { showAlert } from './alert';

export function isStoreReviewAvailable(): Promise<boolean> {
  return Promise.resolve(true);
}

/** Stands in for the store's review dialog. */
export async function askForStoreReview(): Promise<boolean> {
  showAlert('누비코가 마음에 드시나요?', '★★★★★', [{ text: '나중에' }, { text: '제출' }]);
  return true;
}
