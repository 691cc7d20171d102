import { View } from 'react-native';
import type { ViewStyle } from 'react-native';
import type { TransitionViewProps } from './types';

/** The browser glides by itself. */
export function TransitionView({ duration, delay = 0, style, ...rest }: TransitionViewProps) {
  const gliding = {
    transitionProperty: 'opacity, transform',
    transitionDuration: `${duration}ms`,
    transitionDelay: `${delay}ms`,
  };
  return <View {...rest} style={[gliding as ViewStyle, style]} />;
}
