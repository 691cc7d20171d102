import { loadSystemUi } from './preview/loadSystemUi';
import type { AlertButton, AlertOptions } from './types';

/** Draws the alert, since browsers have none with custom buttons. */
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
