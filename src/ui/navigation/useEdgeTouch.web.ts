import { useEffect } from 'react';

/** Whether the browser can scroll something back under the finger: that comes first. */
function scrollsBack({ target }: Touch): boolean {
  for (let at = target as Element | null; at; at = at.parentElement) {
    if (at.scrollLeft > 0) return true;
  }
  return false;
}

/**
 * A finger that goes sideways from the left edge belongs to the back swipe. Over a list a browser would
 * begin to scroll, though there is nothing to see sideways, and take the finger away for good.
 */
export function useEdgeTouch(isSwiped: boolean, edgeWidth: number): void {
  useEffect(() => {
    if (!isSwiped) return undefined;
    let start: Touch | undefined;
    const touchStarted = ({ touches }: TouchEvent) => {
      const touch = touches[0]!;
      start = touch.clientX <= edgeWidth && !scrollsBack(touch) ? touch : undefined;
    };
    const touchMoved = (event: TouchEvent) => {
      const { clientX, clientY } = event.touches[0]!;
      if (!start || !event.cancelable) return;
      if (clientX - start.clientX > Math.abs(clientY - start.clientY)) event.preventDefault();
    };
    const listeners = new AbortController();
    const { signal } = listeners;
    window.addEventListener('touchstart', touchStarted, { signal, passive: true });
    window.addEventListener('touchmove', touchMoved, { signal, passive: false });
    return () => listeners.abort();
  }, [isSwiped, edgeWidth]);
}
