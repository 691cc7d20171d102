import { useEffect, useRef } from 'react';
import type { RefObject } from 'react';
import type { ScrollView } from 'react-native';

/** A browser decides at a touch's first step whether it scrolls, and asks nobody but this event. */
export function useHeldScrolling(scroll: RefObject<ScrollView | null>, held: boolean): void {
  const isHeld = useRef(held);
  useEffect(() => {
    isHeld.current = held;
  }, [held]);
  useEffect(() => {
    const element = scroll.current?.getScrollableNode() as HTMLElement | undefined;
    const keepStill = (event: TouchEvent) => {
      if (isHeld.current && event.cancelable) event.preventDefault();
    };
    element?.addEventListener('touchmove', keepStill, { passive: false });
    return () => element?.removeEventListener('touchmove', keepStill);
  }, [scroll]);
}
