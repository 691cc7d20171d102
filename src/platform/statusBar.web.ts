import { os } from './os';
import type { StatusBarStyle } from './types';

/** Only the bar itself is told: at the root, each change would have the browser style the whole app anew. */
function set(property: string, value: string): void {
  const bar = document.querySelector<HTMLElement>('.phone-status');
  bar?.style.setProperty(`--status-bar-${property}`, value);
}

export function setStatusBarStyle(style: StatusBarStyle): void {
  set('color', style === 'light-content' ? '#fff' : '#000');
}

/** Android only: a tint under the status bar. */
export function setStatusBarBackground(color: string): void {
  if (os === 'android') set('background', color);
}

export function hideStatusBar(): void {
  set('opacity', '0');
}

export function showStatusBar(): void {
  set('opacity', '1');
}
