import { setKeyboardMode } from '../platform/keyboard';
import { os } from '../platform/os';
import { setStatusBarBackground, setStatusBarStyle } from '../platform/statusBar';
import { timeline } from '../timeline/timelineNode';
import type { RouteRecord } from '../ui/Navigator';
import { routes } from './routesNode';

/** Pages that lay themselves out around Android's keyboard; all others shrink above it. */
const PAGES_UNDER_KEYBOARD = ['HomePage', 'PlacePage', 'ItemPage', 'WritePostPage', 'EditPostPage'];

const FIRST_PAGE_NAMES: Record<string, string> = {
  HomePage: 'Home',
  NotificationsPage: 'Notifications',
  MePage: 'Me',
};

/** The page above all others, popups aside; null until both kinds of stack are there. */
export function topRoute(): RouteRecord | null {
  const { rootNavigator, navigators, selectedTab } = routes.state;
  if (!rootNavigator || !navigators) return null;
  const rootRoutes = rootNavigator.getCurrentRoutes();
  const shown = rootRoutes.length > 1 ? rootRoutes : navigators[selectedTab].getCurrentRoutes();
  return shown.at(-1)!;
}

/** Without `style`, as the page on top asked for it. */
export function applyStatusBarStyle(style = styleOnTop()): void {
  setStatusBarStyle(style);
  if (os !== 'android') return;
  setStatusBarBackground(style === 'light-content' ? 'rgba(0, 0, 0, 0)' : 'rgba(0, 0, 0, 0.05)');
}

function styleOnTop() {
  const { rootStatusBarStyles, navigatorsStatusBarStyles, selectedTab } = routes.state;
  const tabStyles = navigatorsStatusBarStyles?.[selectedTab];
  return rootStatusBarStyles?.at(-1) ?? tabStyles?.at(-1) ?? 'dark-content';
}

/** Gives the page on top the status bar that it asked for and its way with Android's keyboard. */
export function pageCameOnTop(record = topRoute()): void {
  applyStatusBarStyle();
  const name = record?.component.getName() ?? '';
  setKeyboardMode(PAGES_UNDER_KEYBOARD.includes(name) ? 'cover' : 'resize');
}

export const topPage = {
  /** As usage events name the page on top; null until the application stands. */
  getCurrentPageName(): string | null {
    const name = topRoute()?.component.getName();
    if (name === undefined) return null;
    if (name === 'TimelinePage') {
      return timeline.state.mode === 'followings' ? 'Timeline' : 'TimelineOther';
    }
    return FIRST_PAGE_NAMES[name] ?? name;
  },
};
