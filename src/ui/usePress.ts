import { useId } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { takesTap } from '../platform/taps';

type Press = (touch: GestureResponderEvent) => void;

/** What a button does when it is pressed, but not by the second of two taps that began elsewhere. */
export function usePress(onPress: Press | null | undefined): Press | null | undefined {
  const button = useId();
  return (
    onPress &&
    (touch => {
      if (takesTap(button)) onPress(touch);
    })
  );
}
