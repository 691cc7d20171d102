import { useEffect } from 'react';

/** Whether an element under the finger is scrolled to the right. Scrolling it back takes precedence. */
function canScrollBack({ target }: Touch): boolean {
  for (let element = target as Element | null; element; element = element.parentElement) {
    if (element.scrollLeft > 0) return true;
  }
  return false;
}

/**
 * Reserves horizontal touches from the left edge for the back swipe. Over a list the browser would
 * otherwise start to scroll, even with nothing to scroll horizontally, and cancel the gesture for good.
 */
export function useEdgeTouch(isEnabled: boolean, edgeWidth: number): void {
  useEffect(() => {
    if (!isEnabled) return undefined;
    let start: Touch | undefined;
    const touchStarted = ({ touches }: TouchEvent) => {
      const touch = touches[0]!;
      start = touch.clientX <= edgeWidth && !canScrollBack(touch) ? touch : undefined;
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
  }, [isEnabled, edgeWidth]);
}
