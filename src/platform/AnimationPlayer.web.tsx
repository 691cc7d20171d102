import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import type { AnimationProps } from './types';

/** Plays an animation once and keeps its last frame. */
export function AnimationPlayer({ data, onEnd, still = false, style }: AnimationProps) {
  const view = useRef<View>(null);
  const ended = useRef(onEnd);
  useEffect(() => {
    ended.current = onEnd;
  });

  useEffect(() => {
    let stop = () => {};
    const timer = setTimeout(
      () => {
        play(view.current as unknown as Element, data, still, () => ended.current?.()).then(
          stopPlaying => {
            if (view.current === null) stopPlaying();
            else stop = stopPlaying;
          },
          () => ended.current?.(), // nobody waits for a player that did not load
        );
      },
      still ? 400 : 0, // the player is large, and a still picture is often gone by then
    );
    return () => {
      clearTimeout(timer);
      stop();
    };
  }, [data, still]);

  return <View ref={view} style={style} />;
}

async function play(container: Element, data: object, still: boolean, complete: () => void) {
  const { default: lottie } = await import('lottie-web/build/player/lottie_light');
  const animation = lottie.loadAnimation({
    container,
    renderer: 'svg',
    loop: false,
    autoplay: !still,
    animationData: data,
  });
  if (still) animation.goToAndStop(animation.totalFrames - 1, true);
  else animation.addEventListener('complete', complete);
  return () => animation.destroy();
}
