import {
  addNotificationReceivedListener,
  addNotificationResponseReceivedListener,
  getDevicePushTokenAsync,
  getLastNotificationResponse,
  requestPermissionsAsync,
  setBadgeCountAsync,
} from 'expo-notifications';
import type { Notification } from 'expo-notifications';
import { os } from './os';
import type { PushData } from './types';

export type { PushData } from './types';

/** The server writes its data beside what the system reads; an iPhone hands on only the whole. */
function pushData({ request: { trigger, content } }: Notification): PushData {
  const whole = trigger !== null && 'payload' in trigger ? trigger.payload : content.data;
  const { type, url } = whole ?? {};
  return {
    ...(typeof type === 'string' && { type }),
    ...(typeof url === 'string' && { url }),
  };
}

export async function requestPushPermission(): Promise<boolean> {
  return (await requestPermissionsAsync()).granted;
}

export async function getPushToken(): Promise<string | null> {
  try {
    const { data } = await getDevicePushTokenAsync();
    return typeof data === 'string' ? data : null;
  } catch {
    return null;
  }
}

/** The notification whose tap started the app. */
export function getLaunchNotification(): Promise<PushData | null> {
  const response = getLastNotificationResponse();
  return Promise.resolve(response ? pushData(response.notification) : null);
}

export function onPushReceived(received: (data: PushData) => void): () => void {
  const subscription = addNotificationReceivedListener(push => received(pushData(push)));
  return () => subscription.remove();
}

export function onPushTapped(tapped: (data: PushData) => void): () => void {
  const subscription = addNotificationResponseReceivedListener(({ notification }) =>
    tapped(pushData(notification)),
  );
  return () => subscription.remove();
}

/** The number on the app's icon. Android counts the notifications that it shows itself. */
export function setBadge(count: number): void {
  if (os === 'ios') void setBadgeCountAsync(count);
}
