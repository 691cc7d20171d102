import { Alert } from 'react-native';
import type { AlertButton, AlertOptions } from './types';

export type { AlertButton, AlertOptions } from './types';

/** Android has room for three buttons. */
export function showAlert(
  title: string,
  message?: string,
  buttons: AlertButton[] = [{ text: '확인' }],
  options: AlertOptions = {},
): void {
  Alert.alert(title, message, buttons, options);
}
