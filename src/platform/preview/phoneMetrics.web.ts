import { os } from '../os';

/** Small iPhones, at least half as wide as high, have a home button below the screen. */
export const hasHomeButton = os === 'ios' && window.innerHeight <= 2 * window.innerWidth;

const byPhone = <Value>(android: Value, iPhone: Value, iPhoneWithHomeButton: Value) =>
  os === 'android' ? android : hasHomeButton ? iPhoneWithHomeButton : iPhone;

// The bars and the keyboard of a phone of today, in points.
export const statusBarHeight = byPhone(24, 47, 20);
export const homeIndicatorHeight = byPhone(0, 34, 0);
export const navigationBarHeight = byPhone(24, 0, 0);
/** An iPhone counts the home indicator's area in, Android leaves out its navigation bar. */
export const keyboardHeight = byPhone(272, 336, 260);
