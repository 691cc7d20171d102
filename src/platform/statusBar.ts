import { StatusBar } from 'react-native';
import type { StatusBarStyle } from './types';
import { statusBarBackground } from './appContainerState';

export function setStatusBarStyle(style: StatusBarStyle): void {
  StatusBar.setBarStyle(style, true);
}

/** Android only: the colour behind the status bar. */
export function setStatusBarBackground(color: string): void {
  statusBarBackground.set(color);
}

export function hideStatusBar(): void {
  StatusBar.setHidden(true, 'fade');
}

export function showStatusBar(): void {
  StatusBar.setHidden(false, 'fade');
}
