import { os } from '../os';

/** iPhones with a short screen, at most twice as high as wide, have a home button below it. */
export const hasHomeButton = os === 'ios' && window.innerHeight <= 2 * window.innerWidth;

const byPhone = <Value>(android: Value, iPhone: Value, iPhoneWithHomeButton: Value) =>
  os === 'android' ? android : hasHomeButton ? iPhoneWithHomeButton : iPhone;

// The heights of the bars and the keyboard of current phones, in points.
export const statusBarHeight = byPhone(24, 47, 20);
export const homeIndicatorHeight = byPhone(0, 34, 0);
export const navigationBarHeight = byPhone(24, 0, 0);
/** Includes the home indicator area on iOS, but not the navigation bar on Android. */
export const keyboardHeight = byPhone(272, 336, 260);
