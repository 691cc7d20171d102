import { memo, useCallback, useEffect, useImperativeHandle, useRef, useState } from 'react';
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import type { SharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { screen } from '../platform/screen';
import type { PhotoRecord } from '../util/records';
import { fingerDown, fingerMoved, noFinger, throwOf } from './finger';
import { Photo } from './Photo';
import { color } from './theme';
import { usePaging } from './usePaging';

/** Where a photo's thumbnail lies in the window. */
export interface OriginRectangle {
  x: number;
  y: number;
  width: number;
  height: number;
}

export interface PhotosSlideHandle {
  index(): number;
  /** Brings the photo back into its thumbnail. */
  close(closed: () => void): void;
}

export interface PhotosSlideViewProps {
  photos: readonly PhotoRecord[];
  initialIndex: number;
  /** Asked for the first photo and after each turn. */
  getBaseOrigin: (index: number) => OriginRectangle;
  /** 0 while the photo lies on its thumbnail, 1 while it is open. */
  openVal: SharedValue<number>;
  updateIndex: (index: number) => void;
  /** Comes before `getBaseOrigin`: the page below can bring the thumbnail on screen first. */
  indexWillUpdate?: ((index: number) => void) | undefined;
  setPhotoMagnified: (magnified: boolean) => void;
  /** The photo has been swept off the screen. */
  closeBySwiping: () => void;
  onPress?: (() => void) | undefined;
  /** Hides the thumbnail below while the photo is away from it. */
  basePhotoCoverColor: string;
  ref?: Ref<PhotosSlideHandle>;
}

const GAP = 20;
const DRAWN_BESIDE = 2;
const MAX_ZOOM = 3;
/** A photo that has not come by then opens grey. */
const PATIENCE = 500;
/** What shows of a photo that has not come. */
const GREY = color.gray800;
const SETTLE = { duration: 320, easing: Easing.out(Easing.cubic) };
const MARGIN = screen.bottomBarHeight + 16;
const centre = { x: screen.width / 2, y: screen.height / 2 };

/** The largest size at which all of the photo is seen. */
function getPhotoSize(photo: PhotoRecord) {
  const height = screen.height - 2 * MARGIN;
  const shape = photo.width > 0 && photo.height > 0 ? photo.height / photo.width : 1;
  return height / screen.width >= shape
    ? { width: screen.width, height: screen.width * shape }
    : { width: height / shape, height };
}

/** Below its own size a photo follows a pinch half way. */
function zoomFor(pinched: number): number {
  'worklet';
  return pinched <= 1 ? 0.5 + 0.5 * pinched : Math.min(MAX_ZOOM, pinched);
}

/** Photos that fill the screen: to page through, to zoom into and to sweep away. */
export function PhotosSlideView(props: PhotosSlideViewProps) {
  const { photos, getBaseOrigin, openVal, setPhotoMagnified, closeBySwiping, onPress } = props;
  const [index, setIndex] = useState(props.initialIndex);
  const [origin, setOrigin] = useState(() => getBaseOrigin(props.initialIndex));

  function turned(target: number) {
    props.indexWillUpdate?.(target);
    setOrigin(getBaseOrigin(target));
    setIndex(target);
    props.updateIndex(target);
  }
  const paging = usePaging({
    count: photos.length,
    step: screen.width + GAP,
    initialIndex: index,
    onTurned: turned,
  });
  const { page, offset, jumpTo, touch, grab, follow, release, settle } = paging;

  const opened = useRef(false);
  const open = useCallback(() => {
    if (opened.current) return;
    opened.current = true;
    openVal.set(withTiming(1, SETTLE));
  }, [openVal]);
  useEffect(() => {
    const late = setTimeout(open, PATIENCE);
    return () => clearTimeout(late);
  }, [open]);

  // The photo's size, and how far its centre has moved from the window's.
  const scale = useSharedValue(1);
  const moveX = useSharedValue(0);
  const moveY = useSharedValue(0);
  const zoomed = useSharedValue(false);
  function endZoom() {
    'worklet';
    zoomed.set(false);
    moveX.set(withTiming(0, SETTLE));
    moveY.set(withTiming(0, SETTLE));
    scale.set(
      withTiming(1, SETTLE, () => {
        'worklet';
        if (!zoomed.get()) scheduleOnRN(setPhotoMagnified, false);
      }),
    );
  }

  useImperativeHandle(props.ref, () => ({
    index: () => page.get(),
    close(closed) {
      opened.current = true;
      if (page.get() !== index) {
        jumpTo(page.get());
        turned(page.get());
      }
      endZoom();
      openVal.set(
        withTiming(0, SETTLE, () => {
          'worklet';
          scheduleOnRN(closed);
        }),
      );
    },
  }));

  // One pan serves for paging, for sweeping away and for moving a zoomed photo: its first step decides.
  const drag = useSharedValue<'page' | 'sweep' | 'move'>('move');
  const fingerX = useSharedValue(noFinger);
  const fingerY = useSharedValue(noFinger);
  const panFingers = useSharedValue(1);
  const sweepY = useSharedValue(0);
  const pinching = useSharedValue(false);
  const swept = useSharedValue(false);

  /** The strip goes back to where it was: another gesture or the system has taken the touch. */
  function dropDrag() {
    'worklet';
    settle();
    if (drag.get() === 'sweep') sweepY.set(withTiming(0, SETTLE));
    drag.set('move');
  }

  const pan = Gesture.Pan()
    .minDistance(5)
    .onBegin(event => {
      touch(event.absoluteX);
      fingerDown(fingerX, event.absoluteX);
      fingerDown(fingerY, event.absoluteY);
    })
    .onStart(event => {
      panFingers.set(event.numberOfPointers);
      fingerMoved(fingerX, event.absoluteX);
      fingerMoved(fingerY, event.absoluteY);
      const sideways = Math.abs(event.absoluteX - fingerX.get().from);
      const upright = Math.abs(event.absoluteY - fingerY.get().from);
      if (zoomed.get() || swept.get() || event.numberOfPointers > 1) drag.set('move');
      else drag.set(sideways >= upright ? 'page' : 'sweep');
      if (drag.get() === 'page') grab(event.absoluteX);
    })
    .onUpdate(event => {
      // With another finger down or up, the middle of them lies elsewhere.
      const fingersChanged = event.numberOfPointers !== panFingers.get();
      panFingers.set(event.numberOfPointers);
      const stepX = event.absoluteX - fingerX.get().at;
      const stepY = event.absoluteY - fingerY.get().at;
      fingerMoved(fingerX, event.absoluteX);
      fingerMoved(fingerY, event.absoluteY);
      if (drag.get() === 'page') follow(event.absoluteX);
      else if (drag.get() === 'sweep') sweepY.set(sweepY.get() + stepY);
      else if (zoomed.get() && !pinching.get() && !fingersChanged) {
        moveX.set(moveX.get() + stepX);
        moveY.set(moveY.get() + stepY);
      }
    })
    .onEnd((_event, completed) => {
      const thrown = throwOf(fingerY.get());
      if (!completed) dropDrag();
      else if (drag.get() === 'page') release(true);
      else if (drag.get() === 'sweep' && thrown === 0) sweepY.set(withTiming(0, SETTLE));
      else if (drag.get() === 'sweep') {
        swept.set(true);
        sweepY.set(
          withTiming(thrown * screen.height, { duration: 200 }, () => {
            'worklet';
            scheduleOnRN(closeBySwiping);
          }),
        );
      }
    });

  // What lies under the middle of the fingers stays there, also when they move on.
  const pinchedAtOne = useSharedValue(1); // the pinch's own scale counts from here
  const pinched = useSharedValue(1);
  const focalX = useSharedValue(0);
  const focalY = useSharedValue(0);
  const pinchFingers = useSharedValue(2);
  const pinch = Gesture.Pinch()
    .onStart(event => {
      if (swept.get()) return;
      dropDrag();
      cancelAnimation(scale);
      cancelAnimation(moveX);
      cancelAnimation(moveY);
      const now = scale.get() < 1 ? 2 * scale.get() - 1 : scale.get();
      pinched.set(now);
      pinchedAtOne.set(now / event.scale);
      focalX.set(event.focalX);
      focalY.set(event.focalY);
      pinchFingers.set(event.numberOfPointers);
      pinching.set(true);
      zoomed.set(true);
      scheduleOnRN(setPhotoMagnified, true);
    })
    .onUpdate(event => {
      if (!pinching.get()) return;
      if (event.numberOfPointers !== pinchFingers.get()) {
        pinchFingers.set(event.numberOfPointers);
        focalX.set(event.focalX);
        focalY.set(event.focalY);
      }
      pinched.set(pinchedAtOne.get() * event.scale);
      const next = zoomFor(pinched.get());
      const growth = next / scale.get();
      const fromX = focalX.get() - centre.x - moveX.get();
      const fromY = focalY.get() - centre.y - moveY.get();
      moveX.set(event.focalX - centre.x - fromX * growth);
      moveY.set(event.focalY - centre.y - fromY * growth);
      scale.set(next);
      focalX.set(event.focalX);
      focalY.set(event.focalY);
    })
    .onEnd(() => {
      if (!pinching.get()) return;
      pinching.set(false);
      if (pinched.get() <= 1) endZoom();
    });

  const doubleTap = Gesture.Tap()
    .numberOfTaps(2)
    .maxDelay(300)
    .maxDistance(10)
    .onEnd((event, completed) => {
      if (!completed || swept.get()) return;
      if (zoomed.get()) {
        endZoom();
        return;
      }
      settle();
      zoomed.set(true);
      scheduleOnRN(setPhotoMagnified, true);
      scale.set(withTiming(MAX_ZOOM, SETTLE));
      moveX.set(withTiming((event.x - centre.x) * (1 - MAX_ZOOM), SETTLE));
      moveY.set(withTiming((event.y - centre.y) * (1 - MAX_ZOOM), SETTLE));
    });
  const singleTap = Gesture.Tap()
    .maxDistance(10)
    .onEnd((_event, completed) => {
      if (completed && onPress && !swept.get()) scheduleOnRN(onPress);
    });
  const gestures = Gesture.Race(
    Gesture.Simultaneous(pinch, pan),
    Gesture.Exclusive(doubleTap, singleTap),
  );

  const coverStyle = useAnimatedStyle(() => ({
    opacity: openVal.get() > 0 && openVal.get() < 1 ? 1 : 0,
  }));
  const backdropStyle = useAnimatedStyle(() => ({
    opacity: openVal.get() * (1 - Math.abs(sweepY.get()) / screen.height),
  }));
  const stripStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: offset.get() }, { translateY: sweepY.get() }],
  }));
  const zoomStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: moveX.get() }, { translateY: moveY.get() }, { scale: scale.get() }],
  }));

  return (
    <GestureDetector gesture={gestures}>
      <View style={styles.window} collapsable={false}>
        <Animated.View
          style={[
            styles.cover,
            { left: origin.x, top: origin.y, width: origin.width, height: origin.height },
            { backgroundColor: props.basePhotoCoverColor },
            coverStyle,
          ]}
        />
        <Animated.View style={[StyleSheet.absoluteFill, styles.backdrop, backdropStyle]} />
        <Animated.View style={[StyleSheet.absoluteFill, stripStyle]}>
          {photos.map((photo, n) => (
            <View
              key={photo.uri}
              style={[styles.page, { left: n * (screen.width + GAP) }]}
              aria-hidden={n !== index}
            >
              {Math.abs(n - index) <= DRAWN_BESIDE && (
                <Animated.View style={[StyleSheet.absoluteFill, n === index && zoomStyle]}>
                  <SlidePhoto
                    photo={photo}
                    label={`사진 ${n + 1}/${photos.length}`}
                    openVal={openVal}
                    origin={n === index ? origin : null}
                    onShown={n === index ? open : undefined}
                  />
                </Animated.View>
              )}
            </View>
          ))}
        </Animated.View>
      </View>
    </GestureDetector>
  );
}

interface SlidePhotoProps {
  photo: PhotoRecord;
  label: string;
  openVal: SharedValue<number>;
  /** Given for the photo on show, which comes out of its thumbnail and goes back there. */
  origin: OriginRectangle | null;
  onShown: (() => void) | undefined;
}

const SlidePhoto = memo(function SlidePhoto(props: SlidePhotoProps) {
  const { photo, label, openVal, origin, onShown } = props;
  const { width, height } = getPhotoSize(photo);
  const left = (screen.width - width) / 2;
  const top = (screen.height - height) / 2;
  const place = useAnimatedStyle(() => {
    const open = openVal.get();
    if (!origin || open === 1) return { left, top, width, height, backgroundColor: GREY };
    const between = (from: number, to: number) => from + (to - from) * open;
    return {
      left: between(origin.x, left),
      top: between(origin.y, top),
      width: between(origin.width, width),
      height: between(origin.height, height),
      backgroundColor: open === 0 ? 'transparent' : GREY,
    };
  });
  return (
    <Animated.View style={[styles.photo, place]} accessible role="img" aria-label={label}>
      <Photo
        uri={photo.uri}
        style={styles.filled}
        full
        {...(onShown && { onLoad: onShown, onError: onShown })}
      />
    </Animated.View>
  );
});

const styles = StyleSheet.create({
  window: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  cover: { position: 'absolute' },
  backdrop: { backgroundColor: '#000' },
  page: { position: 'absolute', top: 0, width: screen.width, height: screen.height },
  photo: { position: 'absolute' },
  filled: { width: '100%', height: '100%' },
});
