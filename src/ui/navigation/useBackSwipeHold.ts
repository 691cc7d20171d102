import { useEffect, useState } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import { nodeIndex } from '../../core/nodeIndex';
import { os } from '../../platform/os';
import type { GestureHandle } from './Navigator';

interface Options {
  /** False while no back swipe is possible. */
  isHeld?: boolean;
  /**
   * The view handles its movement itself. It does not use the browser's scrolling, which
   * cancels every other gesture.
   */
  movesItself?: boolean;
}

/**
 * Returns a gesture for a native view that scrolls or pans, such as a strip or a map. In a
 * `GestureDetector` around that view, it keeps the iOS back swipe from taking over the touch.
 */
export function useBackSwipeHold({ isHeld = true, movesItself = false }: Options = {}) {
  const [handle] = useState<GestureHandle>(() => ({ current: undefined }));
  const [gesture] = useState(() =>
    Gesture.Native()
      .enabled(os === 'ios') // on Android a strip would stop scrolling as soon as the finger leaves it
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
