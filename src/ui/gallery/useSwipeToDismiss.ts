import { useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { screen } from '../../platform/screen';
import { SETTLE } from './SlidePhoto';

/** Moves a photo up or down with the finger, and off the screen. Everything runs on the UI thread. */
export function useSwipeToDismiss(onDismissed: () => void) {
  const swipeY = useSharedValue(0);
  /** Set when the photo starts to leave the screen. From then on no other gesture moves it. */
  const isDismissed = useSharedValue(false);

  function followSwipe(stepY: number) {
    'worklet';
    swipeY.set(swipeY.get() + stepY);
  }
  function cancelSwipe() {
    'worklet';
    swipeY.set(withTiming(0, SETTLE));
  }
  /** Moves the photo off the screen in the direction of a fling. Without a fling (0) it moves back. */
  function endSwipe(direction: -1 | 0 | 1) {
    'worklet';
    if (direction === 0) {
      cancelSwipe();
      return;
    }
    isDismissed.set(true);
    swipeY.set(
      withTiming(direction * screen.height, { duration: 200 }, () => {
        'worklet';
        scheduleOnRN(onDismissed);
      }),
    );
  }
  return { swipeY, isDismissed, followSwipe, cancelSwipe, endSwipe };
}
