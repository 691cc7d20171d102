/*
 * Props of the touch wrapper around a scroll view; offset is a function so that it gives the
 * current position when called.
 */
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface ScrollTouchesProps {
  offset: () => number;
  refreshing?: boolean | undefined;
  onRefresh?: (() => void) | undefined;
  onDragStart?: (() => void) | undefined;
  onDragEnd?: ((offset: number) => void) | undefined;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}
