import type { ViewStyle } from 'react-native';
import { Easing, withTiming } from 'react-native-reanimated';
import type { SharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

const TRANSITION = { duration: 320, easing: Easing.out(Easing.cubic) };

/** Animates a page into its place (0) or off the screen (1). */
export function slide(offscreen: SharedValue<number>, to: number, onEnd: () => void): void {
  offscreen.set(
    withTiming(to, TRANSITION, () => {
      'worklet';
      scheduleOnRN(onEnd);
    }),
  );
}

/** Finishes a back swipe without waiting for the JS thread, which may be busy. `slide` has to wait for it. */
export function slideOnUiThread(offscreen: SharedValue<number>, to: number): void {
  'worklet';
  offscreen.set(withTiming(to, TRANSITION));
}

/**
 * Calls back when a new page can slide in. The page is rendered and laid out in the next
 * frame. Starting one frame later keeps a heavy page from jumping across half the screen.
 */
export function afterFirstLayout(callback: () => void): void {
  requestAnimationFrame(() => requestAnimationFrame(callback));
}

/** Additional styles of a page during transitions. Only browsers need any. */
export function slidingStyle(_isSliding: boolean, _isHidden: boolean): object {
  'worklet';
  return {};
}

/** For the container of sliding views: clips what is outside of it. */
export const clipPages: ViewStyle = { overflow: 'hidden' };

/** Hides a view that another tab covers. */
export const covered: ViewStyle = { opacity: 0 };
