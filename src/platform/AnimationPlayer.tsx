import LottieView from 'lottie-react-native';
import type { AnimationProps } from './types';

/** Plays an animation once and then shows its last frame. */
export function AnimationPlayer({ data, onEnd, still = false, style }: AnimationProps) {
  return (
    <LottieView
      source={data as never}
      autoPlay={!still}
      loop={false}
      renderMode="SOFTWARE"
      style={style}
      {...(still && { progress: 1 })}
      // iOS starts the animation twice, and also reports the end of the first, cancelled run.
      {...(onEnd && {
        onAnimationFinish: (isCancelled: boolean) => {
          if (!isCancelled) onEnd();
        },
      })}
    />
  );
}
