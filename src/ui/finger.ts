import type { SharedValue } from 'react-native-reanimated';

/** A finger on one axis. */
export interface Finger {
  /** Where it came down. */
  from: number;
  at: number;
  time: number;
  /** Where it was a moment earlier, at least one step. */
  before: number;
  beforeTime: number;
}

export const noFinger: Finger = { from: 0, at: 0, time: 0, before: 0, beforeTime: 0 };
const MOMENT = 50;
const RESTED = 200;

export function fingerDown(finger: SharedValue<Finger>, at: number): void {
  'worklet';
  const time = Date.now();
  finger.set({ from: at, at, time, before: at, beforeTime: time });
}

export function fingerMoved(finger: SharedValue<Finger>, at: number): void {
  'worklet';
  const last = finger.get();
  if (at === last.at) return;
  const time = Date.now();
  const step =
    time - last.beforeTime > MOMENT ? { before: last.at, beforeTime: last.time } : undefined;
  finger.set({ ...last, at, time, ...step });
}

/**
 * Which way a finger was thrown: -1 or 1, or 0 when it rested or had turned around. Only the direction
 * counts, however short the way. The speed that a browser reports can point the wrong way.
 */
export function flingDirection({ from, at, time, before }: Finger): -1 | 0 | 1 {
  'worklet';
  if (Date.now() - time > RESTED) return 0;
  if (at < from) return at < before ? -1 : 0;
  return at > before ? 1 : 0;
}
