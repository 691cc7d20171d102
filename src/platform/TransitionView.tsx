import Animated from 'react-native-reanimated';
import type { TransitionViewProps } from './types';

/** A view that takes on each new opacity and place gradually, by itself, however busy the app is. */
export function TransitionView({ duration, delay = 0, style, ...rest }: TransitionViewProps) {
  const gliding = { transition: `all ${duration}ms ease ${delay}ms` };
  return <Animated.View {...rest} style={[gliding, style]} />;
}
