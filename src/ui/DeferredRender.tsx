import { useDeferredValue } from 'react';
import type { ReactNode } from 'react';

/**
 * Renders its children after the rest of the page, in interruptible steps, so that the
 * page stays responsive. For content that is below the first screen or slow to render.
 */
export function DeferredRender({ children }: { children: ReactNode }) {
  const isReady = useDeferredValue(true, false);
  return isReady ? children : null;
}
