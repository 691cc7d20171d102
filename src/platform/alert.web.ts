import { loadSystemUi } from './preview/loadSystemUi';
import type { AlertButton, AlertOptions } from './types';

/** Drawn by us, since a browser has no alert with buttons of one's own. */
export function showAlert(
  title: string,
  message = '',
  buttons: AlertButton[] = [{ text: '확인' }],
  options: AlertOptions = {},
): void {
  void loadSystemUi().then(({ drawAlert }) => {
    drawAlert({ title, message, buttons, ...options });
  });
}
