import { useCallback, useEffect, useLayoutEffect, useRef } from 'react';
import {
  cancelAnimation,
  Easing,
  useDerivedValue,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

/** Every turn of a page takes this long. */
const TURN = { duration: 360, easing: Easing.out(Easing.cubic) };
const PAST_THE_END = 0.4;

interface Options {
  count: number;
  /** From one page to the next. */
  step: number;
  initialIndex?: number;
  /** After a swipe, also when it led back. `finished` is false when the next swipe cut it short. */
  onTurned: (index: number, finished: boolean) => void;
}

interface Release {
  translationX: number;
  velocityX: number;
}

/**
 * A row of pages that follows a finger sideways and moves one page a swipe. The direction of the
 * release decides, not its length: a swipe that turns around leads back. `grab`, `follow` and
 * `release` run on the UI thread, for the caller's own gesture.
 */
export function usePaging({ count, step, initialIndex = 0, onTurned }: Options) {
  const last = Math.max(0, count - 1);
  /** Where the row rests or will come to rest. */
  const page = useSharedValue(initialIndex);
  const x = useSharedValue(-step * initialIndex);
  const grabbedAt = useSharedValue(0);
  /** Runs to the new page together with the row, but does not follow the finger. */
  const mark = useSharedValue(initialIndex);

  // A jump ends the turn before it, also one whose report is still under way to this thread.
  const jumps = useSharedValue(0);
  const jumpsMade = useRef(0);
  const mounted = useRef(false);
  const report = useRef(onTurned);
  useLayoutEffect(() => {
    report.current = onTurned;
  });
  useEffect(() => {
    mounted.current = true;
    return () => {
      mounted.current = false;
    };
  }, []);
  const turned = useCallback((index: number, finished: boolean, jumpsBefore: number) => {
    if (mounted.current && jumpsBefore === jumpsMade.current) report.current(index, finished);
  }, []);

  const jumpTo = useCallback(
    (index: number) => {
      jumpsMade.current += 1;
      jumps.set(jumpsMade.current);
      page.set(index);
      mark.set(index);
      x.set(-step * index);
    },
    [jumps, page, mark, x, step],
  );
  useEffect(() => {
    if (page.get() > last) jumpTo(last);
  }, [page, last, jumpTo]);

  function grab(translationX: number) {
    'worklet';
    cancelAnimation(x); // a swipe that still settles has turned its page
    mark.set(page.get());
    grabbedAt.set(x.get() - translationX);
  }
  function follow(translationX: number) {
    'worklet';
    x.set(grabbedAt.get() + translationX);
  }
  /** Without the event the system has cut the drag short: the row slides back. */
  function release(event?: Release) {
    'worklet';
    let target = page.get();
    if (event && event.translationX < 0 && event.velocityX < 0 && target < last) target += 1;
    if (event && event.translationX >= 0 && event.velocityX > 0 && target > 0) target -= 1;
    const jumpsBefore = jumps.get();
    page.set(target);
    mark.set(withTiming(target, TURN));
    x.set(
      withTiming(-step * target, TURN, finished => {
        'worklet';
        scheduleOnRN(turned, target, finished === true, jumpsBefore);
      }),
    );
  }

  const offset = useDerivedValue(() => {
    const end = -step * last;
    const at = x.get();
    if (at > 0) return at * PAST_THE_END;
    return at < end ? end + (at - end) * PAST_THE_END : at;
  });

  return { page, offset, mark, jumpTo, grab, follow, release };
}
