import { StatusBar } from 'react-native';
import type { StatusBarStyle } from './types';
import { statusBarBackground } from './appArea';

export function setStatusBarStyle(style: StatusBarStyle): void {
  StatusBar.setBarStyle(style, true);
}

/** Android only: a veil under the time and the battery. */
export function setStatusBarBackground(color: string): void {
  statusBarBackground.set(color);
}

export function hideStatusBar(): void {
  StatusBar.setHidden(true, 'fade');
}

export function showStatusBar(): void {
  StatusBar.setHidden(false, 'fade');
}
