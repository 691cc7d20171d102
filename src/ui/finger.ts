import type { SharedValue } from 'react-native-reanimated';

/** The movement of a finger along one axis, for detecting flings. */
export interface Finger {
  /** Where the touch started. */
  start: number;
  position: number;
  time: number;
  /** An earlier position, updated at most every `SAMPLE_INTERVAL`. */
  previous: number;
  previousTime: number;
}

export const noFinger: Finger = { start: 0, position: 0, time: 0, previous: 0, previousTime: 0 };
const SAMPLE_INTERVAL = 50;
const REST_TIME = 200;

export function fingerDown(finger: SharedValue<Finger>, position: number): void {
  'worklet';
  const time = Date.now();
  finger.set({ start: position, position, time, previous: position, previousTime: time });
}

export function fingerMoved(finger: SharedValue<Finger>, position: number): void {
  'worklet';
  const last = finger.get();
  if (position === last.position) return;
  const time = Date.now();
  const step =
    time - last.previousTime > SAMPLE_INTERVAL
      ? { previous: last.position, previousTime: last.time }
      : undefined;
  finger.set({ ...last, position, time, ...step });
}

/**
 * The direction of a fling: -1 or 1, or 0 if the finger rested before the release or had turned back. The
 * distance does not matter. The velocity is not used, because browsers may report it with the wrong sign.
 */
export function flingDirection({ start, position, time, previous }: Finger): -1 | 0 | 1 {
  'worklet';
  if (Date.now() - time > REST_TIME) return 0;
  if (position < start) return position < previous ? -1 : 0;
  return position > previous ? 1 : 0;
}
