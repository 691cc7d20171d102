import { useId } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { acceptsTap } from '../platform/doubleTaps';
import { rememberFocus } from '../platform/screenReader';

type Press = (event: GestureResponderEvent) => void;

/**
 * Wraps `onPress` so that it ignores the second of two quick taps if the first one was on
 * another button. Buttons with the same `series` count as the same button.
 */
export function usePress(
  onPress: Press | null | undefined,
  series?: string,
): Press | null | undefined {
  const ownId = useId();
  const buttonId = series ?? ownId;
  return (
    onPress &&
    (event => {
      if (!acceptsTap(buttonId)) return;
      rememberFocus(event);
      onPress(event);
    })
  );
}
