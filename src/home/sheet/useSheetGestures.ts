import { useMemo } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import { useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useListScrolling } from '../../ui/lists/useListScrolling';
import { SPRING } from './makeSheet';
import type { SheetNode } from './makeSheet';
import { nearestSnapPoint } from './snapPoints';

/** A vertical movement of this distance starts a drag; a shorter one may still be a tap. */
const SLOP: [number, number] = [-10, 10];

/** The gesture library's own type is missing from its declarations for the web. */
interface Manager {
  fail(): void;
}

/**
 * The gestures of the sheet. Until the sheet is at "closed", a drag on the list moves the sheet; from then
 * on the same drag scrolls the list. On the way back the list scrolls first.
 */
export function useSheetGestures(sheet: SheetNode) {
  const isScrollBlocked = useSharedValue(false);
  const listScrolling = useListScrolling(sheet.list, sheet.listOffset, isScrollBlocked);
  const touchStart = useSharedValue(0);
  const listOffsetAtStart = useSharedValue(0);

  return useMemo(() => {
    // On phones a worklet copies what it captures, so it captures these values and not the whole node.
    const { resting, drag, listOffset, currentSnapPoint, isPinSelected, handleRelease } = sheet;
    const { offsets, dragToss } = sheet.measures;

    function release(velocityY: number) {
      'worklet';
      const end = resting.get() + drag.get() + velocityY * dragToss;
      const isScrolling = currentSnapPoint.get() === 'closed' && end < 0;
      const target = isScrolling ? 'closed' : nearestSnapPoint(offsets, end, isPinSelected.get());
      resting.set(Math.min(offsets.max, Math.max(0, resting.get() + drag.get())));
      drag.set(0);
      resting.set(withSpring(offsets[target], SPRING));
      if (isScrolling) return;
      currentSnapPoint.set(target); // `handleRelease` may run late on a busy phone, even after the next touch
      scheduleOnRN(handleRelease, target);
    }

    /** If the system has cancelled the drag, for example for a call, the sheet slides back. */
    function dragEnded(velocityY: number, isReleased: boolean) {
      'worklet';
      if (isReleased) release(velocityY);
      else drag.set(withSpring(0, SPRING));
    }

    const headerDrag = Gesture.Pan()
      .activeOffsetY(SLOP)
      .onUpdate(({ translationY }) => {
        drag.set(translationY);
      })
      .onEnd(({ velocityY }, isReleased) => dragEnded(velocityY, isReleased));

    // Blocks scrolling of the list until the finger has moved as far as the sheet was from the top. This
    // gesture only ever fails: if it became active, it would cancel the touches of the buttons in the rows.
    const scrollBlocker = Gesture.Manual()
      .onTouchesDown(({ allTouches }, manager: Manager) => {
        touchStart.set(allTouches[0]!.absoluteY);
        isScrollBlocked.set(currentSnapPoint.get() !== 'closed');
        // On Android the list must get the tap that stops it, or it intercepts all further taps.
        if (!isScrollBlocked.get()) manager.fail();
      })
      .onTouchesMove(({ allTouches }, manager: Manager) => {
        const distance = Math.abs(allTouches[0]!.absoluteY - touchStart.get());
        if (distance <= offsets[currentSnapPoint.get()]) return;
        isScrollBlocked.set(false);
        manager.fail();
      })
      .onTouchesUp((_, manager: Manager) => manager.fail());

    listScrolling.requireExternalGestureToFail(scrollBlocker);
    const listDrag = Gesture.Pan()
      .activeOffsetY(SLOP)
      .simultaneousWithExternalGesture(scrollBlocker, listScrolling)
      .onStart(() => {
        listOffsetAtStart.set(listOffset.get());
      })
      .onUpdate(({ translationY }) => {
        const isClosed = currentSnapPoint.get() === 'closed';
        drag.set(translationY - (isClosed ? listOffsetAtStart.get() : 0));
      })
      .onEnd(({ velocityY }, isReleased) => dragEnded(velocityY, isReleased));

    return {
      headerDrag,
      scrollBlocker,
      listGestures: Gesture.Simultaneous(listDrag, listScrolling),
    };
  }, [sheet, isScrollBlocked, listScrolling, touchStart, listOffsetAtStart]);
}
