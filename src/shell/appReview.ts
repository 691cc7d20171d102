import { apiClient } from '../core/apiClient';
import { device } from '../core/deviceNode';
import { login } from '../core/loginNode';
import { askForStoreReview, isStoreReviewAvailable } from '../platform/storeReview';
import { routes } from './routes/routesNode';

/** Lets the user see first that the action has succeeded. */
const PAUSE = 1000;

async function askForReview() {
  if (!(await isStoreReviewAvailable())) return;
  await new Promise(resolve => setTimeout(resolve, PAUSE));
  if (await askForStoreReview()) await apiClient.query(['me {reviewRequestShown()}']);
}

/** Asks people who like the app for a review in the store, once. The server decides whom. */
export const appReview = {
  requestAppReviewActionsCount: 0,

  /** Called after each success that makes people glad; the second one in a run asks. */
  requestAppReview(): void {
    const { user } = login.state;
    const { os, appVersion } = device.state;
    const askedInThisVersion =
      user?.reviewRequestedOs === os && user.reviewRequestedAppVersion === appVersion;
    if (!user?.requestReview || askedInThisVersion) return;

    routes.requestAppReviewActionsCount += 1;
    if (routes.requestAppReviewActionsCount < 2) return;
    login.setState({ user: { ...user, requestReview: false } });
    askForReview().catch(() => {}); // nobody waits for it
  },
};
