/*
 * Props shared by the wrapper's two variants: the browser one acts on all of them, the phone one
 * only on `style` and `children`.
 */
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface ScrollEventPolyfillProps {
  offset: () => number;
  /** Whether the scroll view is horizontal. */
  sideways?: boolean;
  refreshing?: boolean | undefined;
  onRefresh?: (() => void) | undefined;
  onDragStart?: (() => void) | undefined;
  onDragEnd?: ((offset: number) => void) | undefined;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}
