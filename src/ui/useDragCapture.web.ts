import { useEffect, useRef } from 'react';
import type { RefObject } from 'react';
import type { ScrollView } from './lists/ScrollView';

/**
 * Keeps a touch that drags something inside a scroll view from doing anything else. Without `preventDefault`
 * the browser would scroll on the first move, and click what lies under the finger at the end.
 */
export function useDragCapture(scroll: RefObject<ScrollView | null>, isDragging: boolean): void {
  const wasDragged = useRef(false);
  useEffect(() => {
    if (isDragging) wasDragged.current = true;
  }, [isDragging]);
  useEffect(() => {
    const element = scroll.current?.getScrollableNode() as HTMLElement | undefined;
    const touchStarted = () => {
      wasDragged.current = false;
    };
    const preventIfDragged = (event: TouchEvent) => {
      if (wasDragged.current && event.cancelable) event.preventDefault();
    };
    element?.addEventListener('touchstart', touchStarted, { passive: true });
    element?.addEventListener('touchmove', preventIfDragged, { passive: false });
    element?.addEventListener('touchend', preventIfDragged, { passive: false });
    return () => {
      element?.removeEventListener('touchstart', touchStarted);
      element?.removeEventListener('touchmove', preventIfDragged);
      element?.removeEventListener('touchend', preventIfDragged);
    };
  }, [scroll]);
}
