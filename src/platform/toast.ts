import { ToastAndroid } from 'react-native';
import { showAlert } from './alert';
import { os } from './os';

/** A word that passes by itself. An iPhone has no toasts and shows it as an alert. */
export function showToast(text: string): void {
  if (os === 'android') ToastAndroid.show(text, ToastAndroid.SHORT);
  else showAlert(text);
}
