import { Dimensions, PixelRatio, StatusBar } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';
import { os } from './os';

const window = initialWindowMetrics?.frame ?? Dimensions.get('window');
const insets = initialWindowMetrics?.insets ?? { top: StatusBar.currentHeight ?? 20, bottom: 0 };

/**
 * The phone's screen in points, as it was when the app started. Android's navigation bar is no part
 * of it: nothing of the app stands there.
 */
export const screen = {
  width: window.width,
  height: os === 'android' ? window.height - insets.bottom : window.height,
  pixelRatio: PixelRatio.get(),
  statusBarHeight: insets.top,
  /** The iPhone's home indicator area, over which pages lie. */
  bottomBarHeight: os === 'ios' ? insets.bottom : 0,
};

/** How much larger than usual the user wants texts to be. */
export function fontScale(): number {
  return PixelRatio.getFontScale();
}
