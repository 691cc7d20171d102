import type { SharedValue } from 'react-native-reanimated';

/** A finger on one axis: where it came down, where it is, and how far and when its last step led. */
export interface Finger {
  from: number;
  at: number;
  step: number;
  time: number;
}

export const noFinger: Finger = { from: 0, at: 0, step: 0, time: 0 };
const RESTED = 300;

export function fingerDown(finger: SharedValue<Finger>, at: number): void {
  'worklet';
  finger.set({ from: at, at, step: 0, time: 0 });
}

export function fingerMoved(finger: SharedValue<Finger>, at: number): void {
  'worklet';
  const { from, at: before } = finger.get();
  if (at !== before) finger.set({ from, at, step: at - before, time: Date.now() });
}

/**
 * Which way a finger was thrown: -1 or 1, or 0 when it rested or had turned around. The direction alone
 * decides, however short the way. A browser reports no speed for a flick of few steps: then the last
 * step tells.
 */
export function throwOf({ from, at, step, time }: Finger, reportedSpeed: number): -1 | 0 | 1 {
  'worklet';
  const speed = reportedSpeed === 0 && Date.now() - time < RESTED ? step : reportedSpeed;
  if (at < from) return speed < 0 ? -1 : 0;
  return speed > 0 ? 1 : 0;
}
