import { useEffect, useRef } from 'react';
import type { RefObject } from 'react';
import type { ScrollView } from './lists/ScrollView';

/**
 * While something in a scroll view is dragged, the touch does nothing else. A browser would scroll at
 * its first step and press what lies under its end, unless these events say no.
 */
export function useDragCapture(scroll: RefObject<ScrollView | null>, dragged: boolean): void {
  const taken = useRef(false);
  useEffect(() => {
    if (dragged) taken.current = true;
  }, [dragged]);
  useEffect(() => {
    const element = scroll.current?.getScrollableNode() as HTMLElement | undefined;
    const begin = () => {
      taken.current = false;
    };
    const refuse = (event: TouchEvent) => {
      if (taken.current && event.cancelable) event.preventDefault();
    };
    element?.addEventListener('touchstart', begin, { passive: true });
    element?.addEventListener('touchmove', refuse, { passive: false });
    element?.addEventListener('touchend', refuse, { passive: false });
    return () => {
      element?.removeEventListener('touchstart', begin);
      element?.removeEventListener('touchmove', refuse);
      element?.removeEventListener('touchend', refuse);
    };
  }, [scroll]);
}
