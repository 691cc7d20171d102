import { Alert } from 'react-native';
import { getAppState, onAppStateChange } from './appState';
import type { AlertButton, AlertOptions } from './types';

/** Android has room for three buttons. Phones would forget an alert that comes while the app is not in front. */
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
  const stop = onAppStateChange(state => {
    if (state !== 'active') return;
    stop();
    show();
  });
}
