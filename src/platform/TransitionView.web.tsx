import { View } from 'react-native';
import type { ViewStyle } from 'react-native';
import type { TransitionViewProps } from './types';

/** A view that animates each change of its opacity and position with a CSS transition. */
export function TransitionView({ duration, delay = 0, style, ...rest }: TransitionViewProps) {
  const transition = {
    transitionProperty: 'opacity, transform',
    transitionDuration: `${duration}ms`,
    transitionDelay: `${delay}ms`,
  };
  return <View {...rest} style={[transition as ViewStyle, style]} />;
}
