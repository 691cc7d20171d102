import { useImperativeHandle, useState } from 'react';
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import type { SharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { screen } from '../../platform/screen';
import type { PhotoRecord } from '../../util/records';
import { fingerDown, fingerMoved, flingDirection, noFinger } from '../finger';
import { Layer } from '../Layer';
import { usePaging } from '../lists/usePaging';
import { SlidePhoto, ThumbnailCover } from './SlidePhoto';
import type { OriginRectangle } from './SlidePhoto';
import { usePhotoOpening } from './usePhotoOpening';
import { usePhotoSweep } from './usePhotoSweep';
import { usePhotoZoom } from './usePhotoZoom';

export interface PhotosSlideHandle {
  /** Shows the next photo at once, or with -1 the one before. */
  turn(by: 1 | -1): void;
  /** Brings the photo back into its thumbnail. */
  close(closed: () => void): void;
}

interface PhotosSlideViewProps {
  photos: readonly PhotoRecord[];
  /** Of the photo on show. */
  index: number;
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

/** Photos that fill the screen: to page through, to zoom into and to sweep away. */
export function PhotosSlideView(props: PhotosSlideViewProps) {
  const { photos, index, getBaseOrigin, openVal, onPress } = props;
  const [origin, setOrigin] = useState(() => getBaseOrigin(index));

  function turned(target: number) {
    props.indexWillUpdate?.(target);
    setOrigin(getBaseOrigin(target));
    props.updateIndex(target);
  }
  const paging = usePaging({
    count: photos.length,
    step: screen.width + GAP,
    initialIndex: index,
    onTurned: turned,
  });
  const { page, offset, jumpTo, touch, grab, follow, release, settle } = paging;

  const { open, close } = usePhotoOpening(openVal);
  const zoom = usePhotoZoom(props.setPhotoMagnified);
  const { zoomed, endZoom, zoomInto, movePhoto, startPinch, followPinch, endPinch } = zoom;
  const { sweepY, swept, followSweep, dropSweep, endSweep } = usePhotoSweep(props.closeBySwiping);

  useImperativeHandle(props.ref, () => ({
    turn(by) {
      const next = page.get() + by;
      if (!photos[next]) return;
      jumpTo(next);
      turned(next);
    },
    close(closed) {
      if (page.get() !== index) {
        jumpTo(page.get());
        turned(page.get());
      }
      endZoom();
      close(closed);
    },
  }));

  // One pan serves for paging, for sweeping away and for moving a zoomed photo: its first step decides.
  const drag = useSharedValue<'page' | 'sweep' | 'move'>('move');
  const fingerX = useSharedValue(noFinger);
  const fingerY = useSharedValue(noFinger);
  const panFingers = useSharedValue(1);

  /** The strip goes back to where it was: another gesture or the system has taken the touch. */
  function dropDrag() {
    'worklet';
    settle();
    if (drag.get() === 'sweep') dropSweep();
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
      else if (drag.get() === 'sweep') followSweep(stepY);
      else if (!fingersChanged) movePhoto(stepX, stepY);
    })
    .onEnd((_event, completed) => {
      if (!completed) dropDrag();
      else if (drag.get() === 'page') release(true);
      else if (drag.get() === 'sweep') endSweep(flingDirection(fingerY.get()));
    });

  const pinch = Gesture.Pinch()
    .onStart(event => {
      if (swept.get()) return;
      dropDrag();
      startPinch(event);
    })
    .onUpdate(event => followPinch(event))
    .onEnd(() => endPinch());

  const doubleTap = Gesture.Tap()
    .numberOfTaps(2)
    .maxDelay(300)
    .maxDistance(10)
    .onEnd((event, completed) => {
      if (!completed || swept.get()) return;
      settle();
      if (zoomed.get()) endZoom();
      else zoomInto(event.x, event.y);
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

  const backdropStyle = useAnimatedStyle(() => ({
    opacity: openVal.get() * (1 - Math.abs(sweepY.get()) / screen.height),
  }));
  const stripStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: offset.get() }, { translateY: sweepY.get() }],
  }));

  return (
    <GestureDetector gesture={gestures}>
      <View style={styles.window} collapsable={false}>
        <ThumbnailCover origin={origin} openVal={openVal} color={props.basePhotoCoverColor} />
        <Animated.View style={[StyleSheet.absoluteFill, styles.backdrop, backdropStyle]} />
        <Animated.View style={[StyleSheet.absoluteFill, stripStyle]}>
          {photos.map((photo, n) => (
            <Layer
              key={n}
              style={[styles.page, { left: n * (screen.width + GAP) }]}
              isCovered={n !== index}
            >
              {Math.abs(n - index) <= DRAWN_BESIDE && (
                <Animated.View style={[StyleSheet.absoluteFill, n === index && zoom.zoomStyle]}>
                  <SlidePhoto
                    photo={photo}
                    label={`사진 ${n + 1}/${photos.length}`}
                    openVal={openVal}
                    origin={n === index ? origin : null}
                    onReady={n === index ? open : undefined}
                  />
                </Animated.View>
              )}
            </Layer>
          ))}
        </Animated.View>
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  window: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  backdrop: { backgroundColor: '#000' },
  page: { position: 'absolute', top: 0, width: screen.width, height: screen.height },
});
