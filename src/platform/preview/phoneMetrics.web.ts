import { os } from '../os';

// The bars and the keyboard of a phone of today, in points.
export const statusBarHeight = os === 'ios' ? 47 : 24;
export const homeIndicatorHeight = os === 'ios' ? 34 : 0;
export const navigationBarHeight = os === 'android' ? 24 : 0;
/** An iPhone counts the home indicator's area in, Android leaves out its navigation bar. */
export const keyboardHeight = os === 'ios' ? 336 : 272;
