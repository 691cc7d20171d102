import { useEffect, useState } from 'react';
import { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { onKeyboardChange } from '../platform/keyboard';
import { os } from '../platform/os';

/** As the iPhone's keyboard moves. */
const SPRING = { mass: 1, stiffness: 340, damping: 37 };

/**
 * For a bar that stays above the keyboard. What scrolls above it is shortened by `rise` at once, while the
 * bar slides with `place`. `below` is what lies under the bar without a keyboard. Android's window ends
 * above the keyboard by itself.
 */
export function useKeyboardRise(below: number) {
  const [rise, setRise] = useState(0);
  const raised = useSharedValue(0);
  useEffect(() => {
    if (os === 'android') return undefined;
    return onKeyboardChange((_, height) => setRise(Math.max(0, height - below)));
  }, [below]);
  useEffect(() => raised.set(withSpring(rise, SPRING)), [raised, rise]);
  const place = useAnimatedStyle(() => ({ transform: [{ translateY: -raised.get() }] }));
  return { rise, place };
}
