import { apiClient } from '../core/apiClient';
import { nodeIndex } from '../core/nodeIndex';
import { getAppState } from '../platform/appState';
import { os } from '../platform/os';
import { getLaunchNotification, getPushToken, onPushReceived, setBadge } from '../platform/push';
import type { PushData } from '../platform/push';
import { followLink } from './followedLinks';
import { refreshTimelineAndNotifications } from './freshness';

/** Takes part in push notifications until the returned function is called. */
export function listenToPush({ isLaunch }: { isLaunch: boolean }): () => void {
  if (isLaunch && getAppState() === 'active') void openLaunchNotification();
  void registerDevice();
  if (os === 'ios') setBadge(0);
  return onPushReceived(received);
}

async function openLaunchNotification() {
  const push = await getLaunchNotification().catch(() => null);
  if (push?.url) followLink(push.url, 'opened_via_push_notification');
}

async function registerDevice() {
  const token = await getPushToken().catch(() => null);
  // The next start tries again.
  if (token) apiClient.query(['me {updateDeviceToken(token: ?)}', token]).catch(() => {});
}

function received({ type = '', url = '' }: PushData) {
  nodeIndex.actions.log('push_notification_received', { type, url });
  if (getAppState() !== 'background') {
    refreshTimelineAndNotifications();
    return;
  }
  nodeIndex.device.updateLocation(false, refreshInBackground, refreshInBackground);
}

function refreshInBackground() {
  refreshTimelineAndNotifications({ background: true });
}
