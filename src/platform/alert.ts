import { Alert } from 'react-native';
import { getAppState, onAppStateChange } from './appState';
import type { AlertButton, AlertOptions } from './types';

/**
 * Shows a native alert; Android has room for three buttons. Phones drop alerts while the app is not active, so
 * the alert then waits until it is.
 */
export function showAlert(
  title: string,
  message?: string,
  buttons: AlertButton[] = [{ text: '확인' }],
  options: AlertOptions = {},
): void {
  const show = () => Alert.alert(title, message, buttons, options);
  if (getAppState() === 'active') {
    show();
    return;
  }
  const unsubscribe = onAppStateChange(state => {
    if (state !== 'active') return;
    unsubscribe();
    show();
  });
}
