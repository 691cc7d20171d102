import { useMemo } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import { useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useListScrolling } from '../../ui/lists/useListScrolling';
import { SPRING } from './makeSheet';
import type { SheetNode } from './makeSheet';
import { nearestSnapPoint } from './snapPoints';

/** A finger that moves this far up or down drags; a smaller movement may still be a tap. */
const SLOP: [number, number] = [-10, 10];

/** The gestures' own type is missing from the browser's declarations. */
interface Manager {
  fail(): void;
}

/**
 * What a finger does with the sheet. Until it is closed over the map, a drag over the list moves the
 * sheet; from then on the same drag scrolls the list. On the way back the list comes first.
 */
export function useSheetGestures(sheet: SheetNode) {
  const isListHeld = useSharedValue(false);
  const listScrolling = useListScrolling(sheet.list, sheet.listOffset, isListHeld);
  const touchStart = useSharedValue(0);
  const listOffsetAtStart = useSharedValue(0);

  return useMemo(() => {
    // On phones a worklet gets copies: of these single values and functions, not of the whole node.
    const { resting, drag, listOffset, snapPointNow, isPinSelected, dropped } = sheet;
    const { offsets, dragToss } = sheet.measures;

    function release(velocityY: number) {
      'worklet';
      const end = resting.get() + drag.get() + velocityY * dragToss;
      const isScrolling = snapPointNow.get() === 'closed' && end < 0;
      const target = isScrolling ? 'closed' : nearestSnapPoint(offsets, end, isPinSelected.get());
      resting.set(Math.min(offsets.max, Math.max(0, resting.get() + drag.get())));
      drag.set(0);
      resting.set(withSpring(offsets[target], SPRING));
      if (isScrolling) return;
      snapPointNow.set(target); // a busy app hears of it later, maybe after the next touch
      scheduleOnRN(dropped, target);
    }

    /** The system has taken the finger away, say for a call: the sheet slides back. */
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

    // Holds the list back until the finger has come as far as the sheet was from the top. It only ever
    // fails: a gesture that became active would take the finger from the buttons in the rows.
    const scrollHold = Gesture.Manual()
      .onTouchesDown(({ allTouches }, manager: Manager) => {
        touchStart.set(allTouches[0]!.absoluteY);
        isListHeld.set(snapPointNow.get() !== 'closed');
        // Android's list has to get the tap that stops it, or it takes all further taps from its rows.
        if (!isListHeld.get()) manager.fail();
      })
      .onTouchesMove(({ allTouches }, manager: Manager) => {
        const way = Math.abs(allTouches[0]!.absoluteY - touchStart.get());
        if (way <= offsets[snapPointNow.get()]) return;
        isListHeld.set(false);
        manager.fail();
      })
      .onTouchesUp((_, manager: Manager) => manager.fail());

    listScrolling.requireExternalGestureToFail(scrollHold);
    const listDrag = Gesture.Pan()
      .activeOffsetY(SLOP)
      .simultaneousWithExternalGesture(scrollHold, listScrolling)
      .onStart(() => {
        listOffsetAtStart.set(listOffset.get());
      })
      .onUpdate(({ translationY }) => {
        const isClosed = snapPointNow.get() === 'closed';
        drag.set(translationY - (isClosed ? listOffsetAtStart.get() : 0));
      })
      .onEnd(({ velocityY }, isReleased) => dragEnded(velocityY, isReleased));

    return { headerDrag, scrollHold, listGestures: Gesture.Simultaneous(listDrag, listScrolling) };
  }, [sheet, isListHeld, listScrolling, touchStart, listOffsetAtStart]);
}
