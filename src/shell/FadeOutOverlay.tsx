import { createContext, useContext, useEffect, useState } from 'react';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { isMotionReduced } from '../platform/motion';
import { TransitionView } from '../platform/TransitionView';
import { Layer } from '../ui/Layer';

/** The duration of the overlay's fade-out (milliseconds). */
export const FADE_OUT = 450;

/** True for the overlay's content while the overlay fades out. */
export const IsFadingOut = createContext(false);

/**
 * Covers the application, which is already rendered below. When `children` becomes null, the last children fade
 * out. They are unmounted after that, and meanwhile touches pass through them to the application.
 */
export function FadeOutOverlay({ children }: { children: ReactNode }) {
  const [lastChildren, setLastChildren] = useState(children);
  const isFadingOut = children === null;
  if (!isFadingOut && children !== lastChildren) setLastChildren(children);

  useEffect(() => {
    if (!isFadingOut) return undefined;
    const timer = setTimeout(setLastChildren, FADE_OUT, null);
    return () => clearTimeout(timer);
  }, [isFadingOut]);

  if (lastChildren === null || (isFadingOut && isMotionReduced())) return null;
  return (
    <Layer
      style={[StyleSheet.absoluteFill, isFadingOut && styles.touchThrough]}
      isCovered={isFadingOut}
    >
      <IsFadingOut value={isFadingOut}>{lastChildren}</IsFadingOut>
    </Layer>
  );
}

/** Fades out its children when the overlay closes. */
export function FadeOut({ children }: { children: ReactNode }) {
  const isFadingOut = useContext(IsFadingOut);
  return (
    <TransitionView
      duration={FADE_OUT / 2}
      style={[StyleSheet.absoluteFill, isFadingOut && styles.transparent]}
    >
      {children}
    </TransitionView>
  );
}

const styles = StyleSheet.create({
  touchThrough: { pointerEvents: 'none' },
  transparent: { opacity: 0 },
});
