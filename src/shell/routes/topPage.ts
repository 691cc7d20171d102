import { setKeyboardMode } from '../../platform/keyboard';
import { os } from '../../platform/os';
import { setStatusBarBackground, setStatusBarStyle } from '../../platform/statusBar';
import type { RouteRecord } from '../../ui/navigation/Navigator';
import { routes } from './routesNode';

/** The page above all others, popups aside; null until both kinds of stack are there. */
export function topRoute(): RouteRecord | null {
  const { rootNavigator, navigators, selectedTab } = routes.state;
  if (!rootNavigator || !navigators) return null;
  const rootRoutes = rootNavigator.getCurrentRoutes();
  const shown = rootRoutes.length > 1 ? rootRoutes : navigators[selectedTab].getCurrentRoutes();
  return shown.at(-1)!;
}

/** The colour of the time and the battery. */
export function styleStatusBar({ isLight }: { isLight: boolean }): void {
  setStatusBarStyle(isLight ? 'light-content' : 'dark-content');
  const tint = isLight ? 'rgba(0, 0, 0, 0)' : 'rgba(0, 0, 0, 0.05)';
  if (os === 'android') setStatusBarBackground(tint);
}

/** Sets the status bar and Android's keyboard mode as the page on top wants them. */
export function pageCameOnTop(record = topRoute()): void {
  const { hasLightStatusBar = false, staysUnderKeyboard = false } = record?.component ?? {};
  styleStatusBar({ isLight: hasLightStatusBar });
  setKeyboardMode(staysUnderKeyboard ? 'cover' : 'resize');
}

export const topPage = {
  /** As usage events name the page on top; null until the application stands. */
  getCurrentPageName(): string | null {
    return topRoute()?.component.getName() ?? null;
  },
};
