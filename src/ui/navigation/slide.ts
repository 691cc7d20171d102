import type { ViewStyle } from 'react-native';
import { Easing, withTiming } from 'react-native-reanimated';
import type { SharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

const TRANSITION = { duration: 320, easing: Easing.out(Easing.cubic) };

/** Takes a page to its place, or off the screen. */
export function slide(away: SharedValue<number>, to: number, ended: () => void): void {
  away.set(
    withTiming(to, TRANSITION, () => {
      'worklet';
      scheduleOnRN(ended);
    }),
  );
}

/** Sends a page off as soon as the finger lets go. `slide` has to wait for the app, which may be busy. */
export function letGo(away: SharedValue<number>, to: number): void {
  'worklet';
  away.set(withTiming(to, TRANSITION));
}

/**
 * Runs the function when a new page can slide in. It is built and laid out in the next frame. Sliding
 * from the frame after it keeps a heavy page from jumping across half the screen.
 */
export function onceBuilt(run: () => void): void {
  requestAnimationFrame(() => requestAnimationFrame(run));
}

/** What else a page's style needs while pages slide. */
export function slidingStyle(_isSliding: boolean, _isHidden: boolean): object {
  'worklet';
  return {};
}

/** Holds what slides: nothing shows beside its place. */
export const clipPages: ViewStyle = { overflow: 'hidden' };

/** What another tab covers. */
export const covered: ViewStyle = { opacity: 0 };
