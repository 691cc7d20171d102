import { settings } from '../platform/settings';
import { share } from '../platform/share';

/** The user's page on the service's site, which opens the app where it is installed. */
export function shareProfile(login: string): void {
  void share({ url: `https://${settings.siteDomain}/${login}` });
}
