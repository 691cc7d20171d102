import { showAlert } from './alert';
import { os } from './os';
import { loadSystemUi } from './preview/loadSystemUi';

/** Shows a short message that disappears by itself. iOS has no toasts and shows an alert instead. */
export function showToast(text: string): void {
  if (os === 'ios') {
    showAlert(text);
    return;
  }
  void loadSystemUi().then(({ drawToast }) => {
    drawToast(text);
  });
}
