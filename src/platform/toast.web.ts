import { showAlert } from './alert';
import { os } from './os';
import { loadDrawnParts } from './preview/loadDrawnParts';

/** A word that passes by itself. An iPhone has no toasts and shows it as an alert. */
export function showToast(text: string): void {
  if (os === 'ios') {
    showAlert(text);
    return;
  }
  void loadDrawnParts().then(({ drawToast }) => {
    drawToast(text);
  });
}
