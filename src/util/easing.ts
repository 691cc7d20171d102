/** Starts fast and slows down, from 0 to 1. A worklet, so that it can run on the UI thread. */
export function easeOutCubic(t: number): number {
  'worklet';
  return 1 - (1 - t) ** 3;
}
