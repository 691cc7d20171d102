import { os } from './os';
import type { StatusBarStyle } from './types';

/** Sets it on the bar itself: at the root, browsers would recalculate the styles of the whole app. */
function set(property: string, value: string): void {
  const bar = document.querySelector<HTMLElement>('.phone-status');
  bar?.style.setProperty(`--status-bar-${property}`, value);
}

export function setStatusBarStyle(style: StatusBarStyle): void {
  set('color', style === 'light-content' ? '#fff' : '#000');
}

/** Android only: the colour behind the status bar. */
export function setStatusBarBackground(color: string): void {
  if (os === 'android') set('background', color);
}

export function hideStatusBar(): void {
  set('opacity', '0');
}

export function showStatusBar(): void {
  set('opacity', '1');
}
