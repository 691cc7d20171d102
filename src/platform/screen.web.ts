import { homeIndicatorHeight, navigationBarHeight, statusBarHeight } from './preview/phoneMetrics';

/** The window is the phone's screen. It is measured before anything stands in it that would have to be laid out. */
export const screen = {
  width: window.innerWidth,
  height: window.innerHeight - navigationBarHeight,
  pixelRatio: window.devicePixelRatio,
  statusBarHeight,
  bottomBarHeight: homeIndicatorHeight,
};

export function fontScale(): number {
  return 1;
}
