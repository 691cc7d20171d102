import {
  cancelAnimation,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { photoCentre, SETTLE } from './SlidePhoto';

const MAX_ZOOM = 3;

/** The relevant part of a pinch event. */
interface Pinch {
  scale: number;
  focalX: number;
  focalY: number;
  numberOfPointers: number;
}

/** Below its original size, a photo shrinks only half as much as the pinch. */
function zoomFor(pinchScale: number): number {
  'worklet';
  return pinchScale <= 1 ? 0.5 + 0.5 * pinchScale : Math.min(MAX_ZOOM, pinchScale);
}

/**
 * Zooms a photo by pinch or double tap, and moves it. Everything except the style runs on
 * the UI thread, for the gestures of the caller.
 */
export function usePhotoZoom(setMagnified: (magnified: boolean) => void) {
  const scale = useSharedValue(1);
  /** The distance of the photo's centre from the centre of the screen. */
  const translateX = useSharedValue(0);
  const translateY = useSharedValue(0);
  /** True from the start of a zoom until the photo begins to move back. */
  const isZoomed = useSharedValue(false);

  function startZoom() {
    'worklet';
    isZoomed.set(true);
    scheduleOnRN(setMagnified, true);
  }
  function endZoom() {
    'worklet';
    isZoomed.set(false);
    translateX.set(withTiming(0, SETTLE));
    translateY.set(withTiming(0, SETTLE));
    scale.set(
      withTiming(1, SETTLE, () => {
        'worklet';
        if (!isZoomed.get()) scheduleOnRN(setMagnified, false);
      }),
    );
  }
  /** Keeps the tapped point in place. */
  function zoomInto(x: number, y: number) {
    'worklet';
    startZoom();
    scale.set(withTiming(MAX_ZOOM, SETTLE));
    translateX.set(withTiming((x - photoCentre.x) * (1 - MAX_ZOOM), SETTLE));
    translateY.set(withTiming((y - photoCentre.y) * (1 - MAX_ZOOM), SETTLE));
  }

  const isPinching = useSharedValue(false);
  const pinchScale = useSharedValue(1);
  const baseScale = useSharedValue(1); // `pinchScale` where the gesture's own scale is 1
  const focalX = useSharedValue(0);
  const focalY = useSharedValue(0);
  const fingerCount = useSharedValue(2);

  function movePhoto(stepX: number, stepY: number) {
    'worklet';
    if (!isZoomed.get() || isPinching.get()) return;
    translateX.set(translateX.get() + stepX);
    translateY.set(translateY.get() + stepY);
  }

  function rememberPinch(event: Pinch) {
    'worklet';
    fingerCount.set(event.numberOfPointers);
    focalX.set(event.focalX);
    focalY.set(event.focalY);
  }
  function startPinch(event: Pinch) {
    'worklet';
    cancelAnimation(scale);
    cancelAnimation(translateX);
    cancelAnimation(translateY);
    pinchScale.set(scale.get() < 1 ? 2 * scale.get() - 1 : scale.get());
    baseScale.set(pinchScale.get() / event.scale);
    rememberPinch(event);
    isPinching.set(true);
    startZoom();
  }
  /** Keeps the point between the fingers under them, even if they move. */
  function followPinch(event: Pinch) {
    'worklet';
    if (!isPinching.get()) return;
    // When a finger is added or lifted, their centre jumps.
    if (event.numberOfPointers !== fingerCount.get()) rememberPinch(event);
    pinchScale.set(baseScale.get() * event.scale);
    const nextScale = zoomFor(pinchScale.get());
    const factor = nextScale / scale.get();
    const fromX = focalX.get() - photoCentre.x - translateX.get();
    const fromY = focalY.get() - photoCentre.y - translateY.get();
    translateX.set(event.focalX - photoCentre.x - fromX * factor);
    translateY.set(event.focalY - photoCentre.y - fromY * factor);
    scale.set(nextScale);
    rememberPinch(event);
  }
  function endPinch() {
    'worklet';
    if (!isPinching.get()) return;
    isPinching.set(false);
    if (pinchScale.get() <= 1) endZoom();
  }

  const zoomStyle = useAnimatedStyle(() => ({
    transform: [
      { translateX: translateX.get() },
      { translateY: translateY.get() },
      { scale: scale.get() },
    ],
  }));

  return { isZoomed, zoomStyle, zoomInto, endZoom, movePhoto, startPinch, followPinch, endPinch };
}
