import { AppState as NativeAppState } from 'react-native';
import type { AppState } from './types';

export type { AppState } from './types';

const toAppState = (state: string): AppState =>
  state === 'background' || state === 'inactive' ? state : 'active';

export function getAppState(): AppState {
  return toAppState(NativeAppState.currentState);
}

export function onAppStateChange(listener: (state: AppState) => void): () => void {
  const subscription = NativeAppState.addEventListener('change', state =>
    listener(toAppState(state)),
  );
  return () => subscription.remove();
}
