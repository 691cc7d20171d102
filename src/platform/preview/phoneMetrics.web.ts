import { os } from '../os';

/** The bars of a phone of today, in points. */
export const statusBarHeight = os === 'ios' ? 47 : 24;
export const homeIndicatorHeight = os === 'ios' ? 34 : 0;
export const navigationBarHeight = os === 'android' ? 24 : 0;
