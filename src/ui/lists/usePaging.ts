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

/** The animation of every page change. */
const TURN = { duration: 360, easing: Easing.out(Easing.cubic) };
const OVERSCROLL_FACTOR = 0.4;

interface Options {
  count: number;
  /** The distance from one page to the next. */
  step: number;
  initialIndex?: number;
  /** The row cannot be dragged past its ends, and a slow drag over more than half a page changes the page too. */
  isFirm?: boolean;
  /**
   * Called after each swipe, even if it returned to the same page. `finished` is false if
   * the next swipe interrupted the animation.
   */
  onTurned: (index: number, finished: boolean) => void;
}

/**
 * A row of pages that follows a horizontal drag and moves by one page per swipe. The direction
 * at the release decides, not the distance: a swipe that turns back returns to the same page.
 *
 * `makeDrag` returns the gesture. A caller whose gesture does more builds its own, and
 * calls `touch`, `grab`, `follow` and `release` when it begins, starts, updates and ends.
 * The first three take the finger's position on the screen.
 */
export function usePaging(options: Options) {
  const { count, step, initialIndex = 0, isFirm = false, onTurned } = options;
  const last = Math.max(0, count - 1);
  /** The current page, or the one to which the row is moving. */
  const page = useSharedValue(initialIndex);
  const rowX = useSharedValue(-step * initialIndex);
  const grabOffset = useSharedValue(0);
  const finger = useSharedValue(noFinger);
  /**
   * The position of a page indicator. It moves to the new page together with the row, but
   * does not follow the finger.
   */
  const mark = useSharedValue(initialIndex);

  // A jump cancels the page change before it, even if its callback is already on the way to this thread.
  const jumps = useSharedValue(0);
  const jumpsMade = useRef(0);
  const mounted = useRef(false);
  const onTurnedRef = useRef(onTurned);
  useLayoutEffect(() => {
    onTurnedRef.current = onTurned;
  });
  useEffect(() => {
    mounted.current = true;
    return () => {
      mounted.current = false;
    };
  }, []);
  const reportTurn = useCallback((index: number, finished: boolean, jumpsBefore: number) => {
    if (mounted.current && jumpsBefore === jumpsMade.current) onTurnedRef.current(index, finished);
  }, []);

  const jumpTo = useCallback(
    (index: number) => {
      jumpsMade.current += 1;
      jumps.set(jumpsMade.current);
      page.set(index);
      mark.set(index);
      rowX.set(-step * index);
    },
    [jumps, page, mark, rowX, step],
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
    cancelAnimation(rowX); // a swipe that is still settling has already changed the page
    mark.set(page.get());
    grabOffset.set(rowX.get() - fingerX);
    fingerMoved(finger, fingerX);
  }
  function follow(fingerX: number) {
    'worklet';
    const position = grabOffset.get() + fingerX;
    const clamped = isFirm ? Math.min(0, Math.max(-step * last, position)) : position;
    grabOffset.set(clamped - fingerX); // at an end of the row, a finger that turns back moves it at once
    rowX.set(clamped);
    fingerMoved(finger, fingerX);
  }
  /** If the drag was cancelled, the row slides back. */
  function release(completed: boolean) {
    'worklet';
    const dragged = rowX.get() + step * page.get();
    const isFar = isFirm && Math.abs(dragged) > step / 2;
    const direction = isFar ? Math.sign(dragged) : flingDirection(finger.get());
    const target = completed ? Math.min(last, Math.max(0, page.get() - direction)) : page.get();
    const jumpsBefore = jumps.get();
    page.set(target);
    mark.set(withTiming(target, TURN));
    rowX.set(
      withTiming(-step * target, TURN, finished => {
        'worklet';
        scheduleOnRN(reportTurn, target, finished === true, jumpsBefore);
      }),
    );
  }
  const makeDrag = () =>
    Gesture.Pan()
      .onBegin(event => touch(event.absoluteX))
      .onStart(event => grab(event.absoluteX))
      .onUpdate(event => follow(event.absoluteX))
      .onEnd((_event, completed) => release(completed));
  /** Ends a drag or animation that is still running. Does nothing to a row at rest. */
  function settle() {
    'worklet';
    if (rowX.get() !== -step * page.get()) release(false);
  }

  const offset = useDerivedValue(() => {
    const end = -step * last;
    const position = rowX.get();
    if (position > 0) return position * OVERSCROLL_FACTOR;
    return position < end ? end + (position - end) * OVERSCROLL_FACTOR : position;
  });

  return { page, offset, mark, jumpTo, touch, grab, follow, release, makeDrag, settle };
}
