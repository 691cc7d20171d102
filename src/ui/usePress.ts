import { useId } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { acceptsTap } from '../platform/doubleTaps';
import { rememberFocus } from '../platform/screenReader';

type Press = (touch: GestureResponderEvent) => void;

/**
 * What a button does when it is pressed, but not by the second of two taps that began elsewhere. Buttons of
 * one `series` count as the same.
 */
export function usePress(
  onPress: Press | null | undefined,
  series?: string,
): Press | null | undefined {
  const own = useId();
  const button = series ?? own;
  return (
    onPress &&
    (touch => {
      if (!acceptsTap(button)) return;
      rememberFocus(touch);
      onPress(touch);
    })
  );
}
