import { useEffect, useState } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import { nodeIndex } from '../../core/nodeIndex';
import { os } from '../../platform/os';
import type { GestureHandle } from './Navigator';

interface Options {
  /** False where no back swipe could come. */
  isHeld?: boolean;
  /** The view moves by itself, and not by the browser's scrolling, which ends every other gesture. */
  movesItself?: boolean;
}

/**
 * Keeps an iPhone's back swipe from taking a finger that moves a native view, such as a strip or a map. The gesture
 * goes around that view.
 */
export function useBackSwipeHold({ isHeld = true, movesItself = false }: Options = {}) {
  const [handle] = useState<GestureHandle>(() => ({ current: undefined }));
  const [gesture] = useState(() =>
    Gesture.Native()
      .enabled(os === 'ios') // on Android a strip would stop as soon as the finger leaves it
      .disallowInterruption(movesItself)
      .withRef(handle),
  );
  useEffect(() => {
    if (!isHeld) return undefined;
    const { routes } = nodeIndex;
    routes.pushWaitForRef(handle);
    return () => routes.popWaitForRef(handle);
  }, [handle, isHeld]);
  return gesture;
}
