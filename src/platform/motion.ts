import { useReducedMotion } from 'react-native-reanimated';

/** Whether the phone was set to reduce motion when the app started. */
export function isMotionReduced(): boolean {
  // oxlint-disable-next-line react/rules-of-hooks -- it only reads a constant
  return useReducedMotion();
}
