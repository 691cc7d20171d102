import { useMemo } from 'react';
import type { RefObject } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import type { GestureType } from 'react-native-gesture-handler';
import type { SharedValue } from 'react-native-reanimated';
import type { ListHandle } from '../../core/ListHandle';
import { os } from '../../platform/os';

/**
 * A list's own scrolling as a gesture, so that other gestures can wait for it or go with it. `isHeld` tells
 * that another gesture still holds it back.
 */
export function useListScrolling(
  _list: RefObject<ListHandle | null>,
  _offset: SharedValue<number>,
  isHeld: SharedValue<boolean>,
): GestureType {
  return useMemo(() => {
    // Android would stop the list as soon as the finger leaves it.
    const scrolling = Gesture.Native().shouldCancelWhenOutside(false);
    if (os === 'ios') return scrolling;
    // A list that was held back would fly off at the release, as fast as the finger set out.
    return scrolling.onTouchesUp((_, manager: { fail(): void }) => {
      'worklet';
      if (isHeld.get()) manager.fail();
    });
  }, [isHeld]);
}
