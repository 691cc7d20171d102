import {
  cancelAnimation,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { photoCentre, SETTLE } from './SlidePhoto';

const MAX_ZOOM = 3;

/** What a pinch gesture tells. */
interface Pinch {
  scale: number;
  focalX: number;
  focalY: number;
  numberOfPointers: number;
}

/** Below its own size a photo follows a pinch half way. */
function zoomFor(pinched: number): number {
  'worklet';
  return pinched <= 1 ? 0.5 + 0.5 * pinched : Math.min(MAX_ZOOM, pinched);
}

/**
 * The size and place of a photo under two fingers, a double tap and the finger that moves it. All but
 * the style run on the UI thread, for the caller's gestures.
 */
export function usePhotoZoom(setMagnified: (magnified: boolean) => void) {
  const scale = useSharedValue(1);
  /** How far the photo's middle is from the middle of the screen. */
  const moveX = useSharedValue(0);
  const moveY = useSharedValue(0);
  /** From the first moment of zooming in until the photo is on its way back. */
  const zoomed = useSharedValue(false);

  function startZoom() {
    'worklet';
    zoomed.set(true);
    scheduleOnRN(setMagnified, true);
  }
  function endZoom() {
    'worklet';
    zoomed.set(false);
    moveX.set(withTiming(0, SETTLE));
    moveY.set(withTiming(0, SETTLE));
    scale.set(
      withTiming(1, SETTLE, () => {
        'worklet';
        if (!zoomed.get()) scheduleOnRN(setMagnified, false);
      }),
    );
  }
  /** The tapped point stays where it is. */
  function zoomInto(x: number, y: number) {
    'worklet';
    startZoom();
    scale.set(withTiming(MAX_ZOOM, SETTLE));
    moveX.set(withTiming((x - photoCentre.x) * (1 - MAX_ZOOM), SETTLE));
    moveY.set(withTiming((y - photoCentre.y) * (1 - MAX_ZOOM), SETTLE));
  }

  const pinching = useSharedValue(false);
  const pinched = useSharedValue(1);
  const pinchedAtOne = useSharedValue(1); // the gesture's own scale counts from here
  const focalX = useSharedValue(0);
  const focalY = useSharedValue(0);
  const fingers = useSharedValue(2);

  function movePhoto(stepX: number, stepY: number) {
    'worklet';
    if (!zoomed.get() || pinching.get()) return;
    moveX.set(moveX.get() + stepX);
    moveY.set(moveY.get() + stepY);
  }

  function holdFingers(event: Pinch) {
    'worklet';
    fingers.set(event.numberOfPointers);
    focalX.set(event.focalX);
    focalY.set(event.focalY);
  }
  function startPinch(event: Pinch) {
    'worklet';
    cancelAnimation(scale);
    cancelAnimation(moveX);
    cancelAnimation(moveY);
    pinched.set(scale.get() < 1 ? 2 * scale.get() - 1 : scale.get());
    pinchedAtOne.set(pinched.get() / event.scale);
    holdFingers(event);
    pinching.set(true);
    startZoom();
  }
  /** What lies under the middle of the fingers stays there, also when they move on. */
  function followPinch(event: Pinch) {
    'worklet';
    if (!pinching.get()) return;
    // With a finger more or less their middle lies elsewhere.
    if (event.numberOfPointers !== fingers.get()) holdFingers(event);
    pinched.set(pinchedAtOne.get() * event.scale);
    const next = zoomFor(pinched.get());
    const growth = next / scale.get();
    const fromX = focalX.get() - photoCentre.x - moveX.get();
    const fromY = focalY.get() - photoCentre.y - moveY.get();
    moveX.set(event.focalX - photoCentre.x - fromX * growth);
    moveY.set(event.focalY - photoCentre.y - fromY * growth);
    scale.set(next);
    holdFingers(event);
  }
  function endPinch() {
    'worklet';
    if (!pinching.get()) return;
    pinching.set(false);
    if (pinched.get() <= 1) endZoom();
  }

  const zoomStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: moveX.get() }, { translateY: moveY.get() }, { scale: scale.get() }],
  }));

  return { zoomed, zoomStyle, zoomInto, endZoom, movePhoto, startPinch, followPinch, endPinch };
}
