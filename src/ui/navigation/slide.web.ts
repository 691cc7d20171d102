import type { ViewStyle } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';
import { isMotionReduced } from '../../platform/motion';

// A browser slides pages by itself, however busy the app is with drawing them.

const duration = isMotionReduced() ? 0 : 320;
const easing = 'cubic-bezier(0.33, 1, 0.68, 1)';

export function slide(away: SharedValue<number>, to: number, ended: () => void): void {
  away.set(to);
  setTimeout(ended, duration);
}

export function letGo(_away: SharedValue<number>, _to: number): void {}

export function onceBuilt(run: () => void): void {
  requestAnimationFrame(() => {
    document.body.getBoundingClientRect(); // lays the page out where it slides in from
    run();
  });
}

export function slidingStyle(isSliding: boolean, isHidden: boolean): object {
  // What only has no opacity costs the browser as much as what shows. Here it keeps its place, too.
  if (!isSliding) return { transition: 'none', contentVisibility: isHidden ? 'hidden' : 'visible' };
  const covered = isHidden ? duration : 0; // it shows until the other one lies over it
  return {
    transition: `transform ${duration}ms ${easing}, opacity 0s ${covered}ms`,
    contentVisibility: 'visible',
  };
}

/** To show a button of a page that slides in, a browser would scroll what only hides its overflow. */
export const clipPages = { overflow: 'clip' } as unknown as ViewStyle;

export const covered = { opacity: 0, contentVisibility: 'hidden' } as ViewStyle;
