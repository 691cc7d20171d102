import { showAlert } from './alert';
import { os } from './os';
import { loadSystemUi } from './preview/loadSystemUi';

/** A word that passes by itself. An iPhone has no toasts and shows it as an alert. */
export function showToast(text: string): void {
  if (os === 'ios') {
    showAlert(text);
    return;
  }
  void loadSystemUi().then(({ drawToast }) => {
    drawToast(text);
  });
}
