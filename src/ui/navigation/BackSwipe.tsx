import type { ReactElement } from 'react';
import { useWindowDimensions } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { scheduleOnRN } from 'react-native-worklets';
import { useNode } from '../../core/useNode';
import type { NavigatorHandle, Scene } from './Navigator';
import { backSwipeEdge } from '../measures';
import { slideOnUiThread } from './slide';
import { useEdgeTouch } from './useEdgeTouch';

export interface BackSwipeProps {
  navigator: NavigatorHandle;
  scene: Scene;
  /** Only the top page can be swiped. */
  isOnTop: boolean;
  children: ReactElement;
}

/** Lets the user swipe a page away from the left edge of the screen. */
export function BackSwipe({ navigator, scene, isOnTop, children }: BackSwipeProps) {
  const waitForRefs = useNode(navigator, state => state.waitForRefs);
  const { width } = useWindowDimensions();
  useEdgeTouch(isOnTop, backSwipeEdge);

  // Worklets must capture only these values, not the whole node.
  const { offscreen, isSwiped } = scene;
  const { isMoving, isSwiping, swipeStarted, swipeEnded } = navigator;
  const swipe = Gesture.Pan()
    .enabled(isOnTop)
    .hitSlop({ left: 0, width: backSwipeEdge })
    .activeOffsetX(10)
    .failOffsetY([-20, 20])
    .requireExternalGestureToFail(...waitForRefs)
    .onStart(() => {
      // A swipe that starts during a transition is ignored, even after the transition has ended.
      isSwiping.set(!isMoving.get());
      if (!isSwiping.get()) return;
      isSwiped.set(true);
      scheduleOnRN(swipeStarted);
    })
    .onUpdate(event => {
      if (isSwiping.get()) offscreen.set(Math.min(1, Math.max(0, event.translationX / width)));
    })
    .onEnd((event, success) => {
      if (!isSwiping.get()) return;
      const projectedX = event.translationX + event.velocityX * 0.2;
      const isLeaving = success && projectedX > width / 2;
      slideOnUiThread(offscreen, isLeaving ? 1 : 0);
      scheduleOnRN(swipeEnded, isLeaving);
    });

  return (
    <GestureDetector gesture={swipe} touchAction="pan-y">
      {children}
    </GestureDetector>
  );
}
