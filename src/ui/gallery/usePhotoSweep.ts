import { useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { screen } from '../../platform/screen';
import { SETTLE } from './SlidePhoto';

/** Takes a photo up or down with the finger, and off the screen. All of it runs on the UI thread. */
export function usePhotoSweep(gone: () => void) {
  const sweepY = useSharedValue(0);
  /** From then on nothing else moves the photo. */
  const swept = useSharedValue(false);

  function followSweep(stepY: number) {
    'worklet';
    sweepY.set(sweepY.get() + stepY);
  }
  function dropSweep() {
    'worklet';
    sweepY.set(withTiming(0, SETTLE));
  }
  /** A photo that was not thrown goes back. */
  function endSweep(thrown: -1 | 0 | 1) {
    'worklet';
    if (thrown === 0) {
      dropSweep();
      return;
    }
    swept.set(true);
    sweepY.set(
      withTiming(thrown * screen.height, { duration: 200 }, () => {
        'worklet';
        scheduleOnRN(gone);
      }),
    );
  }
  return { sweepY, swept, followSweep, dropSweep, endSweep };
}
