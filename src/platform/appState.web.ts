import { isInBackground } from './preview/isInBackground';
import type { AppState } from './types';

export type { AppState } from './types';

/** The app is in the background while its tab is hidden or the preview shows the phone's home screen. */
export function getAppState(): AppState {
  return document.hidden || isInBackground.get() ? 'background' : 'active';
}

export function onAppStateChange(listener: (state: AppState) => void): () => void {
  const notify = () => listener(getAppState());
  const unsubscribe = isInBackground.subscribe(notify);
  document.addEventListener('visibilitychange', notify);
  return () => {
    unsubscribe();
    document.removeEventListener('visibilitychange', notify);
  };
}
