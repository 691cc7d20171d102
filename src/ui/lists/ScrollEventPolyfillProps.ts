import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface ScrollEventPolyfillProps {
  offset: () => number;
  /** The scroll view scrolls sideways. */
  sideways?: boolean;
  refreshing?: boolean | undefined;
  onRefresh?: (() => void) | undefined;
  onDragStart?: (() => void) | undefined;
  onDragEnd?: ((offset: number) => void) | undefined;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}
