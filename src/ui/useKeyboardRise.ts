import { useEffect, useState } from 'react';
import { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { onKeyboardChange } from '../platform/keyboard';
import { os } from '../platform/os';

/** Matches the animation of the iPhone's keyboard. */
const SPRING = { mass: 1, stiffness: 340, damping: 37 };

/**
 * Keeps a bar above the keyboard. The content above the bar must shrink by `rise` at once, while
 * `place` is the style that animates the bar. `below` is the height under the bar while the
 * keyboard is closed. On Android `rise` stays 0, because the window itself ends above the keyboard.
 */
export function useKeyboardRise(below: number) {
  const [rise, setRise] = useState(0);
  const offset = useSharedValue(0);
  useEffect(() => {
    if (os === 'android') return undefined;
    return onKeyboardChange((_, height) => setRise(Math.max(0, height - below)));
  }, [below]);
  useEffect(() => offset.set(withSpring(rise, SPRING)), [offset, rise]);
  const place = useAnimatedStyle(() => ({ transform: [{ translateY: -offset.get() }] }));
  return { rise, place };
}
