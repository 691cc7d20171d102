import { homeIndicatorHeight, navigationBarHeight, statusBarHeight } from './preview/phoneMetrics';

/** The window is the phone's screen. It is measured before anything is rendered: later, that would force a layout. */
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
