import { os } from './os';
import type { StatusBarStyle } from './types';

export type { StatusBarStyle } from './types';

function set(property: string, value: string): void {
  document.documentElement.style.setProperty(`--status-bar-${property}`, value);
}

export function setStatusBarStyle(style: StatusBarStyle): void {
  set('color', style === 'light-content' ? '#fff' : '#000');
}

/** Android only: a veil under the time and the battery. */
export function setStatusBarBackground(color: string): void {
  if (os === 'android') set('background', color);
}

export function hideStatusBar(): void {
  set('opacity', '0');
}

export function showStatusBar(): void {
  set('opacity', '1');
}
