import LottieView from 'lottie-react-native';
import type { AnimationProps } from './types';

/** Plays an animation once and keeps its last frame. */
export function AnimationPlayer({ data, onEnd, still = false, style }: AnimationProps) {
  return (
    <LottieView
      source={data as never}
      autoPlay={!still}
      loop={false}
      renderMode="SOFTWARE"
      style={style}
      {...(still && { progress: 1 })}
      // An iPhone begins twice, and tells of the end of the first try as well.
      {...(onEnd && {
        onAnimationFinish: (isBrokenOff: boolean) => {
          if (!isBrokenOff) onEnd();
        },
      })}
    />
  );
}
