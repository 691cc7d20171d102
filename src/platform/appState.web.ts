import type { AppState } from './types';

export type { AppState } from './types';

export function getAppState(): AppState {
  return document.visibilityState === 'hidden' ? 'background' : 'active';
}

export function onAppStateChange(changed: (state: AppState) => void): () => void {
  const listener = () => changed(getAppState());
  document.addEventListener('visibilitychange', listener);
  return () => document.removeEventListener('visibilitychange', listener);
}
