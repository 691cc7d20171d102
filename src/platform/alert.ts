import { Alert } from 'react-native';
import { getAppState, onAppStateChange } from './appState';
import { alertPressed } from './doubleTaps';
import { os } from './os';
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
  // Otherwise a double tap on the button that opens an Android alert could confirm it unread.
  const guard = (button: AlertButton) => ({
    ...button,
    onPress: () => (alertPressed() ? button.onPress?.() : show()),
  });
  const show = () =>
    Alert.alert(title, message, os === 'android' ? buttons.map(guard) : buttons, options);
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
