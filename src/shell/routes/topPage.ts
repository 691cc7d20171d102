import { setKeyboardMode } from '../../platform/keyboard';
import { os } from '../../platform/os';
import { setStatusBarBackground, setStatusBarStyle } from '../../platform/statusBar';
import type { RouteRecord } from '../../ui/navigation/Navigator';
import { routes } from './routesNode';

/** The page above all others, not counting popups. Null until the root and tab stacks are mounted. */
export function topRoute(): RouteRecord | null {
  const { rootNavigator, navigators, selectedTab } = routes.state;
  if (!rootNavigator || !navigators) return null;
  const rootRoutes = rootNavigator.getCurrentRoutes();
  const records = rootRoutes.length > 1 ? rootRoutes : navigators[selectedTab].getCurrentRoutes();
  return records.at(-1)!;
}

/** Sets the text colour of the status bar. */
export function styleStatusBar({ isLight }: { isLight: boolean }): void {
  setStatusBarStyle(isLight ? 'light-content' : 'dark-content');
  const tint = isLight ? 'rgba(0, 0, 0, 0)' : 'rgba(0, 0, 0, 0.05)';
  if (os === 'android') setStatusBarBackground(tint);
}

/** Sets the status bar style and Android's keyboard mode for the page on top. */
export function applyPageTraits(record = topRoute()): void {
  const { hasLightStatusBar = false, staysUnderKeyboard = false } = record?.component ?? {};
  styleStatusBar({ isLight: hasLightStatusBar });
  setKeyboardMode(staysUnderKeyboard ? 'cover' : 'resize');
}

export const topPage = {
  /** The name of the page on top in usage events. Null until the application is mounted. */
  getCurrentPageName(): string | null {
    return topRoute()?.component.getName() ?? null;
  },
};
