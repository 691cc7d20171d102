import Animated from 'react-native-reanimated';
import type { TransitionViewProps } from './types';

/** A view that animates each change of its opacity and position, smoothly even while the app is busy. */
export function TransitionView({ duration, delay = 0, style, ...rest }: TransitionViewProps) {
  const transition = { transition: `all ${duration}ms ease ${delay}ms` };
  return <Animated.View {...rest} style={[transition, style]} />;
}
