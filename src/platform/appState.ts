import { AppState as Phone } from 'react-native';
import type { AppState } from './types';

export type { AppState } from './types';

const known = (state: string): AppState =>
  state === 'background' || state === 'inactive' ? state : 'active';

export function getAppState(): AppState {
  return known(Phone.currentState);
}

export function onAppStateChange(changed: (state: AppState) => void): () => void {
  const subscription = Phone.addEventListener('change', state => changed(known(state)));
  return () => subscription.remove();
}
