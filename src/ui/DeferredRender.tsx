import { useDeferredValue } from 'react';
import type { ReactNode } from 'react';

/**
 * For what lies below the first screen, or takes long to draw: it comes bit by bit once the rest stands, so
 * that the page answers meanwhile.
 */
export function DeferredRender({ children }: { children: ReactNode }) {
  const isDue = useDeferredValue(true, false);
  return isDue ? children : null;
}
