import { useReducedMotion } from 'react-native-reanimated';

/** Whether the phone's user has asked for less motion, as it was when the app started. */
export function isMotionReduced(): boolean {
  // oxlint-disable-next-line react/rules-of-hooks -- it only reads a constant
  return useReducedMotion();
}
