import { View } from 'react-native';
import type { ViewStyle } from 'react-native';
import type { GlidingProps } from './types';

/** The browser glides by itself. */
export function Gliding({ duration, delay = 0, style, ...rest }: GlidingProps) {
  const gliding = {
    transitionProperty: 'opacity, transform',
    transitionDuration: `${duration}ms`,
    transitionDelay: `${delay}ms`,
  };
  return <View {...rest} style={[gliding as ViewStyle, style]} />;
}
