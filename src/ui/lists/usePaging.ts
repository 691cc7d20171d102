import { useCallback, useEffect, useLayoutEffect, useRef } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import {
  cancelAnimation,
  Easing,
  useDerivedValue,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { fingerDown, fingerMoved, flingDirection, noFinger } from '../finger';

/** Every turn of a page takes this long. */
const TURN = { duration: 360, easing: Easing.out(Easing.cubic) };
const PAST_THE_END = 0.4;

interface Options {
  count: number;
  /** From one page to the next. */
  step: number;
  initialIndex?: number;
  /** The row stops at its ends, and a slow drag over more than half a page turns it too. */
  isFirm?: boolean;
  /** After a swipe, also when it led back. `finished` is false when the next swipe cut it short. */
  onTurned: (index: number, finished: boolean) => void;
}

/**
 * A row of pages that follows a finger sideways and moves one page a swipe. The direction of the
 * release decides, not its length: a swipe that turns around leads back.
 *
 * `makeDrag` gives the gesture. A caller whose gesture does more builds its own of `touch`, `grab`,
 * `subscribe` and `release`: its begin, start, steps and end. They take the finger's place on the screen.
 */
export function usePaging(options: Options) {
  const { count, step, initialIndex = 0, isFirm = false, onTurned } = options;
  const last = Math.max(0, count - 1);
  /** Where the row rests or will come to rest. */
  const page = useSharedValue(initialIndex);
  const x = useSharedValue(-step * initialIndex);
  const grabbedAt = useSharedValue(0);
  const finger = useSharedValue(noFinger);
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

  function touch(fingerX: number) {
    'worklet';
    fingerDown(finger, fingerX);
  }
  function grab(fingerX: number) {
    'worklet';
    cancelAnimation(x); // a swipe that still settles has turned its page
    mark.set(page.get());
    grabbedAt.set(x.get() - fingerX);
    fingerMoved(finger, fingerX);
  }
  function follow(fingerX: number) {
    'worklet';
    const at = grabbedAt.get() + fingerX;
    const stopped = isFirm ? Math.min(0, Math.max(-step * last, at)) : at;
    grabbedAt.set(stopped - fingerX); // a finger that turns back takes the row along at once
    x.set(stopped);
    fingerMoved(finger, fingerX);
  }
  /** When the system has cut the drag short, the row slides back. */
  function release(completed: boolean) {
    'worklet';
    const pulled = x.get() + step * page.get();
    const isFar = isFirm && Math.abs(pulled) > step / 2;
    const thrown = isFar ? Math.sign(pulled) : flingDirection(finger.get());
    const target = completed ? Math.min(last, Math.max(0, page.get() - thrown)) : page.get();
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
  const makeDrag = () =>
    Gesture.Pan()
      .onBegin(event => touch(event.absoluteX))
      .onStart(event => grab(event.absoluteX))
      .onUpdate(event => follow(event.absoluteX))
      .onEnd((_event, completed) => release(completed));
  /** Lets a row go that is still dragged or on its way; does nothing to one at rest. */
  function settle() {
    'worklet';
    if (x.get() !== -step * page.get()) release(false);
  }

  const offset = useDerivedValue(() => {
    const end = -step * last;
    const at = x.get();
    if (at > 0) return at * PAST_THE_END;
    return at < end ? end + (at - end) * PAST_THE_END : at;
  });

  return { page, offset, mark, jumpTo, touch, grab, follow, release, makeDrag, settle };
}
