import { actions } from '../../core/actionsNode';
import { mergeSubscriptions } from '../../core/appEvents';
import { modal } from '../../core/modalNode';
import { onUrl } from '../../platform/links';
import { onPushTapped } from '../../platform/push';
import type { Referrer } from './openers';
import { routes } from './routesNode';
import { applyPageTraits } from './topPage';

type LinkEvent = 'opened_via_url' | 'opened_via_push_notification';

/** True until the application has been mounted once. The launch link must not open again after a login. */
let isLaunch = true;
let canOpenPages = false;
/** Opens the newest link that has arrived while the application was not mounted. */
let pendingLink: (() => void) | null = null;

/** Subscribes to links from other apps and to tapped notifications. They can also arrive during the start. */
export function listenForLinks(): () => void {
  isLaunch = true; // set again if Android has only closed the window while the JavaScript kept running
  return mergeSubscriptions(
    onUrl(url => openIncomingLink(url, 'opened_via_url')),
    onPushTapped(({ type = '', url }) => {
      if (url) openIncomingLink(url, 'opened_via_push_notification', { type });
    }),
  );
}

/** Opens the link's page, immediately or as soon as the application is mounted. */
export function openIncomingLink(url: string, event: LinkEvent, details?: { type: string }): void {
  const open = () => {
    actions.log(event, { ...details, url });
    // With a page above the tabs, such as a form, the link's page opens below it, and all popups stay.
    if (routes.state.rootNavigator?.getCurrentRoutes().length === 1) {
      modal.closeForLink();
      applyPageTraits();
    }
    routes.openUrl(url);
  };
  if (canOpenPages) open();
  else pendingLink = open;
}

/** Called when the application has been mounted. True if the link or push that launched the app is still unopened. */
export function openPendingLink(): boolean {
  const open = pendingLink;
  const hasUnopenedLink = isLaunch && open === null;
  isLaunch = false;
  canOpenPages = true;
  pendingLink = null;
  open?.();
  return hasUnopenedLink;
}

/**
 * Called when a guest has logged in, before the guest's pages are closed. The last page that a link has opened
 * reopens when the application is mounted again.
 */
export function keepLinkedPage(): void {
  const pages = Object.values(routes.state.navigators ?? {}).flatMap(tab => tab.getCurrentRoutes());
  const page = pages.findLast(({ passProps }) => {
    const { referrer } = passProps as { referrer?: Referrer };
    return referrer?.type === 'external_link';
  });
  if (page) pendingLink ??= () => routes.route(page.component, 'PushFromRight', page.passProps);
}

/** Called when the application is unmounted. Links wait until it is mounted again. */
export function pauseLinks(): void {
  canOpenPages = false;
}
