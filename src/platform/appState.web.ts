import { isInBackground } from './preview/isInBackground';
import type { AppState } from './types';

export type { AppState } from './types';

/** The app is in the background behind another tab, and behind the phone's home screen. */
export function getAppState(): AppState {
  return document.hidden || isInBackground.get() ? 'background' : 'active';
}

export function onAppStateChange(changed: (state: AppState) => void): () => void {
  const tell = () => changed(getAppState());
  const stopFollowing = isInBackground.subscribe(tell);
  document.addEventListener('visibilitychange', tell);
  return () => {
    stopFollowing();
    document.removeEventListener('visibilitychange', tell);
  };
}
