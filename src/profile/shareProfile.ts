import { settings } from '../platform/settings';
import { share } from '../platform/share';

/** Shares a link to the user's page, which opens in the app if that is installed. */
export function shareProfile(login: string): void {
  void share({ url: `https://${settings.siteDomain}/${login}` });
}
