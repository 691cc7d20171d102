/**
 * Starts fast and comes to rest gently; takes and gives a fraction from 0 to 1. A worklet, so that
 * animations can run it on their own thread.
 */
export function easeOutCubic(t: number): number {
  'worklet';
  return 1 - (1 - t) ** 3;
}
