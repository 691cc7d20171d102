import { useMemo } from 'react';
import type { RefObject } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import type { GestureType } from 'react-native-gesture-handler';
import type { SharedValue } from 'react-native-reanimated';
import type { ListHandle } from '../../core/ListHandle';
import { os } from '../../platform/os';

/**
 * The native scrolling of a list as a gesture, so that other gestures can wait for it or run
 * at the same time. `isBlocked` is set while another gesture keeps the list from scrolling.
 */
export function useListScrolling(
  _list: RefObject<ListHandle | null>,
  _offset: SharedValue<number>,
  isBlocked: SharedValue<boolean>,
): GestureType {
  return useMemo(() => {
    // Otherwise Android would stop scrolling as soon as the finger leaves the list.
    const scrolling = Gesture.Native().shouldCancelWhenOutside(false);
    if (os === 'ios') return scrolling;
    // A blocked list would scroll on after the release, with the speed at which the finger started.
    return scrolling.onTouchesUp((_, manager: { fail(): void }) => {
      'worklet';
      if (isBlocked.get()) manager.fail();
    });
  }, [isBlocked]);
}
