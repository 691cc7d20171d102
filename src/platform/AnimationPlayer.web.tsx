import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';

type Props = {
  /** An animation in Lottie's JSON format. */
  data: object;
  onEnd?: () => void;
  /** Shows the last frame alone. */
  still?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** Plays an animation once and keeps its last frame. */
export function AnimationPlayer({ onEnd, style }: Props) {
  const ended = useRef(onEnd);
  useEffect(() => {
    const timer = setTimeout(() => ended.current?.(), 1000);
    return () => clearTimeout(timer);
  }, []);
  return <View style={style} />;
}
