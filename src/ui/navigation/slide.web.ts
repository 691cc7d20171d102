import type { ViewStyle } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';
import { isMotionReduced } from '../../platform/motion';

// CSS transitions stay smooth in a browser, however busy the app is with rendering.

const duration = isMotionReduced() ? 0 : 320;
const easing = 'cubic-bezier(0.33, 1, 0.68, 1)';

export function slide(offscreen: SharedValue<number>, to: number, onEnd: () => void): void {
  offscreen.set(to);
  setTimeout(onEnd, duration);
}

export function slideOnUiThread(_offscreen: SharedValue<number>, _to: number): void {}

export function afterFirstLayout(callback: () => void): void {
  requestAnimationFrame(() => {
    document.body.getBoundingClientRect(); // forces a layout at the position where the transition starts
    callback();
  });
}

export function slidingStyle(isSliding: boolean, isHidden: boolean): object {
  // With `opacity: 0` alone, a page costs the browser as much as a visible one. With
  // `content-visibility` it does not, and it keeps its place.
  if (!isSliding) return { transition: 'none', contentVisibility: isHidden ? 'hidden' : 'visible' };
  const hideDelay = isHidden ? duration : 0; // visible until the other page covers it
  return {
    transition: `transform ${duration}ms ${easing}, opacity 0s ${hideDelay}ms`,
    contentVisibility: 'visible',
  };
}

/** With `overflow: hidden` a browser would still scroll the container to reveal a button of an incoming page. */
export const clipPages = { overflow: 'clip' } as unknown as ViewStyle;

export const covered = { opacity: 0, contentVisibility: 'hidden' } as ViewStyle;
