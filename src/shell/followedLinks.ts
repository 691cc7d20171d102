import { nodeIndex } from '../core/nodeIndex';
import { onUrl } from '../platform/links';
import { onPushTapped } from '../platform/push';

type Event = 'opened_via_url' | 'opened_via_push_notification';

let canOpenPages = false;
/** What opens the link that came last while no page could open. */
let waiting: (() => void) | null = null;

/** A link in another app or a notification can be tapped at any time, also during the start. */
export function listenForLinks(): () => void {
  const stops = [
    onUrl(url => followLink(url, 'opened_via_url')),
    onPushTapped(({ type = '', url }) => {
      if (url) followLink(url, 'opened_via_push_notification', { type });
    }),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}

/** Opens the link's page, as soon as the application stands. */
export function followLink(url: string, event: Event, details?: { type: string }): void {
  const open = () => {
    nodeIndex.actions.log(event, { ...details, url });
    nodeIndex.routes.openUrl(url);
  };
  if (canOpenPages) open();
  else waiting = open;
}

/** Called when the application stands. True when a link has waited for it. */
export function openWaitingLink(): boolean {
  canOpenPages = true;
  const open = waiting;
  waiting = null;
  open?.();
  return open !== null;
}

/** Called when the application is taken down: links wait for the next one. */
export function holdLinks(): void {
  canOpenPages = false;
}
