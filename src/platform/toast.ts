import { ToastAndroid } from 'react-native';
import { showAlert } from './alert';
import { os } from './os';

/** Shows a short message that disappears by itself. iOS has no toasts and shows an alert instead. */
export function showToast(text: string): void {
  if (os === 'android') ToastAndroid.show(text, ToastAndroid.SHORT);
  else showAlert(text);
}
