import { actions } from '../../core/actionsNode';
import { mergeSubscriptions } from '../../core/appEvents';
import { modal } from '../../core/modalNode';
import { onUrl } from '../../platform/links';
import { onPushTapped } from '../../platform/push';
import type { Referrer } from './openers';
import { routes } from './routesNode';
import { pageCameOnTop } from './topPage';

type Event = 'opened_via_url' | 'opened_via_push_notification';

/** What started the app opens its page once, not again after a login. */
let isLaunch = true;
let canOpenPages = false;
/** Opens the page of the newest link that came before the application stood. */
let waiting: (() => void) | null = null;

/** A link in another app or a notification can be tapped at any time, also during the start. */
export function listenForLinks(): () => void {
  isLaunch = true; // also when Android has closed only the window, and the script has gone on
  return mergeSubscriptions(
    onUrl(url => openIncomingLink(url, 'opened_via_url')),
    onPushTapped(({ type = '', url }) => {
      if (url) openIncomingLink(url, 'opened_via_push_notification', { type });
    }),
  );
}

/** Opens the link's page, as soon as the application stands. */
export function openIncomingLink(url: string, event: Event, details?: { type: string }): void {
  const open = () => {
    actions.log(event, { ...details, url });
    // Below a form the page waits, and so would it below the popups there.
    if (routes.state.rootNavigator?.getCurrentRoutes().length === 1) {
      modal.closeForLink();
      pageCameOnTop();
    }
    routes.openUrl(url);
  };
  if (canOpenPages) open();
  else waiting = open;
}

/** Called when the application stands. True when the link or push that started the app has still to be opened. */
export function openPendingLink(): boolean {
  const open = waiting;
  const hasToOpen = isLaunch && open === null;
  isLaunch = false;
  canOpenPages = true;
  waiting = null;
  open?.();
  return hasToOpen;
}

/**
 * Called when a guest becomes a user, before the pages of the guest go: the one that a link has opened
 * last comes back with the next application.
 */
export function keepLinkedPage(): void {
  const pages = Object.values(routes.state.navigators ?? {}).flatMap(tab => tab.getCurrentRoutes());
  const page = pages.findLast(({ passProps }) => {
    const { referrer } = passProps as { referrer?: Referrer };
    return referrer?.type === 'external_link';
  });
  if (page) waiting ??= () => routes.route(page.component, 'PushFromRight', page.passProps);
}

/** Called when the application is taken down: links wait for the next one. */
export function pauseLinks(): void {
  canOpenPages = false;
}
