import type { StatusBarStyle } from './types';

export type { StatusBarStyle } from './types';

export function setStatusBarStyle(_style: StatusBarStyle): void {}
export function setStatusBarBackground(_color: string): void {}
export function hideStatusBar(): void {}
export function showStatusBar(): void {}
