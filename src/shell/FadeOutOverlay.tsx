import { createContext, useContext, useEffect, useState } from 'react';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { isMotionReduced } from '../platform/motion';
import { TransitionView } from '../platform/TransitionView';
import { Layer } from '../ui/Layer';

/** How long a cover takes to leave (milliseconds). */
export const FADE_OUT = 450;

/** True for what lies in a cover, as soon as the cover leaves. */
export const IsLeaving = createContext(false);

/**
 * Lies over the application, which is already drawn below. When `children` becomes null, the last ones stay
 * until they have faded out, and touches go through them to the application.
 */
export function FadeOutOverlay({ children }: { children: ReactNode }) {
  const [last, setLast] = useState(children);
  const isLeaving = children === null;
  if (!isLeaving && children !== last) setLast(children);

  useEffect(() => {
    if (!isLeaving) return undefined;
    const timer = setTimeout(setLast, FADE_OUT, null);
    return () => clearTimeout(timer);
  }, [isLeaving]);

  if (last === null || (isLeaving && isMotionReduced())) return null;
  return (
    <Layer style={[StyleSheet.absoluteFill, isLeaving && styles.open]} isCovered={isLeaving}>
      <IsLeaving value={isLeaving}>{last}</IsLeaving>
    </Layer>
  );
}

/** Fades out when the cover leaves. */
export function FadeOut({ children }: { children: ReactNode }) {
  const isLeaving = useContext(IsLeaving);
  return (
    <TransitionView
      duration={FADE_OUT / 2}
      style={[StyleSheet.absoluteFill, isLeaving && styles.gone]}
    >
      {children}
    </TransitionView>
  );
}

const styles = StyleSheet.create({ open: { pointerEvents: 'none' }, gone: { opacity: 0 } });
