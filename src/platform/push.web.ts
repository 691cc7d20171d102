import type { PushData } from './types';

export type { PushData } from './types';

export function requestPushPermission(): Promise<boolean> {
  return Promise.resolve(true);
}

export function getPushToken(): Promise<string | null> {
  return Promise.resolve('preview');
}

export function getLaunchNotification(): Promise<PushData | null> {
  return Promise.resolve(null);
}

export function onPushReceived(_received: (data: PushData) => void): () => void {
  return () => {};
}

export function onPushTapped(_tapped: (data: PushData) => void): () => void {
  return () => {};
}

export function setBadge(_count: number): void {}
