import { useMemo } from 'react';
import type { RefObject } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import type { GestureType } from 'react-native-gesture-handler';
import {
  cancelAnimation,
  useAnimatedReaction,
  useSharedValue,
  withDecay,
} from 'react-native-reanimated';
import type { SharedValue } from 'react-native-reanimated';
import type { ListHandle } from '../../core/ListHandle';

/**
 * When a browser scrolls, it cancels all other gestures of the touch for good. So here a
 * pan gesture scrolls the list, and decelerates after the release.
 */
export function useListScrolling(
  list: RefObject<ListHandle | null>,
  offset: SharedValue<number>,
  _isBlocked: SharedValue<boolean>,
): GestureType {
  const start = useSharedValue(0);
  const target = useSharedValue(0);
  useAnimatedReaction(
    () => target.get(),
    (to, from) => {
      if (from !== null) list.current?.scrollTo(to);
    },
  );

  return useMemo(
    () =>
      Gesture.Pan()
        .activeOffsetY([-10, 10])
        .onBegin(() => cancelAnimation(target))
        .onStart(({ translationY }) => {
          start.set(offset.get() + translationY);
        })
        .onUpdate(({ translationY }) => {
          target.set(Math.max(0, start.get() - translationY));
        })
        .onEnd(({ velocityY }, isReleased) => {
          if (isReleased) target.set(withDecay({ velocity: -velocityY }));
        }),
    [offset, start, target],
  );
}
