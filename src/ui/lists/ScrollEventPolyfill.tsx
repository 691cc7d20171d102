import { View } from 'react-native';
import type { ScrollEventPolyfillProps } from './ScrollEventPolyfillProps';

/** Stands around a scroll view. The phone's own scroll views tell all this by themselves. */
export function ScrollEventPolyfill({ style, children }: ScrollEventPolyfillProps) {
  return <View style={style}>{children}</View>;
}

/** A tap on a row counts at once, also while the keyboard is open. */
export const phoneScrolling = { keyboardShouldPersistTaps: 'handled' } as const;

/** Android's scroll views take a drag away from the gesture around them, an iPhone's the tap on the clock. */
export const noScrolling = { scrollEnabled: false, scrollsToTop: false } as const;
