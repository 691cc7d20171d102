import LottieView from 'lottie-react-native';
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
export function AnimationPlayer({ data, onEnd, still = false, style }: Props) {
  return (
    <LottieView
      source={data as never}
      autoPlay={!still}
      loop={false}
      renderMode="SOFTWARE"
      style={style}
      {...(still && { progress: 1 })}
      {...(onEnd && { onAnimationFinish: () => onEnd() })}
    />
  );
}
