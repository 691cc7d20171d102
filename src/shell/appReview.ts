import { apiClient } from '../core/apiClient';
import { device } from '../core/deviceNode';
import { login } from '../core/loginNode';
import { askForStoreReview, isStoreReviewAvailable } from '../platform/storeReview';
import { routes } from './routes/routesNode';

/** Gives the user time to see the result of the action first (milliseconds). */
const DELAY = 1000;

async function showReviewRequest() {
  if (!(await isStoreReviewAvailable())) return;
  await new Promise(resolve => setTimeout(resolve, DELAY));
  if (await askForStoreReview()) await apiClient.query(['me {reviewRequestShown()}']);
}

/** Asks users once for a review in the app store. The server decides which users. */
export const appReview = {
  requestAppReviewActionsCount: 0,

  /** Called after each successful action. The second one since the app started shows the request. */
  requestAppReview(): void {
    const { user } = login.state;
    const { os, appVersion } = device.state;
    const askedInThisVersion =
      user?.reviewRequestedOs === os && user.reviewRequestedAppVersion === appVersion;
    if (!user?.requestReview || askedInThisVersion) return;

    routes.requestAppReviewActionsCount += 1;
    if (routes.requestAppReviewActionsCount < 2) return;
    login.updateUser({ requestReview: false });
    showReviewRequest().catch(() => {}); // the user does not expect it, so a failure needs no alert
  },
};
