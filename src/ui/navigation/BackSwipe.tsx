import type { ReactElement } from 'react';
import { useWindowDimensions } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { scheduleOnRN } from 'react-native-worklets';
import { useNode } from '../../core/useNode';
import type { NavigatorHandle, Scene } from './Navigator';
import { backSwipeEdge } from '../measures';
import { letGo } from './slide';
import { useEdgeTouch } from './useEdgeTouch';

export interface BackSwipeProps {
  navigator: NavigatorHandle;
  scene: Scene;
  /** Only the top page follows the finger. */
  isOnTop: boolean;
  children: ReactElement;
}

/** A finger that comes from the left edge of the screen takes the page with it. */
export function BackSwipe({ navigator, scene, isOnTop, children }: BackSwipeProps) {
  const waitForRefs = useNode(navigator, state => state.waitForRefs);
  const { width } = useWindowDimensions();
  useEdgeTouch(isOnTop, backSwipeEdge);

  // A worklet must capture these, not the whole node.
  const { away, isSwiped } = scene;
  const { moving, held, swipeStarted, swipeEnded } = navigator;
  const swipe = Gesture.Pan()
    .enabled(isOnTop)
    .hitSlop({ left: 0, width: backSwipeEdge })
    .activeOffsetX(10)
    .failOffsetY([-20, 20])
    .requireExternalGestureToFail(...waitForRefs)
    .onStart(() => {
      // A finger that sets out while a page slides moves nothing, not even once the page rests.
      held.set(!moving.get());
      if (!held.get()) return;
      isSwiped.set(true);
      scheduleOnRN(swipeStarted);
    })
    .onUpdate(event => {
      if (held.get()) away.set(Math.min(1, Math.max(0, event.translationX / width)));
    })
    .onEnd((event, success) => {
      if (!held.get()) return;
      const reach = event.translationX + event.velocityX * 0.2;
      const isLeaving = success && reach > width / 2;
      letGo(away, isLeaving ? 1 : 0);
      scheduleOnRN(swipeEnded, isLeaving);
    });

  return (
    <GestureDetector gesture={swipe} touchAction="pan-y">
      {children}
    </GestureDetector>
  );
}
