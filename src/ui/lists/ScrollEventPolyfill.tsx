import { View } from 'react-native';
import type { ScrollEventPolyfillProps } from './ScrollEventPolyfillProps';

/** Wraps a scroll view. It does nothing here, because the scroll views of phones emit all these events. */
export function ScrollEventPolyfill({ style, children }: ScrollEventPolyfillProps) {
  return <View style={style}>{children}</View>;
}

/** A tap on a row works immediately, even while the keyboard is open. */
export const phoneScrolling = { keyboardShouldPersistTaps: 'handled' } as const;

/**
 * Android's scroll views would take the drag from the gesture around them, and those of
 * iOS would react to a tap on the status bar.
 */
export const noScrolling = { scrollEnabled: false, scrollsToTop: false } as const;
