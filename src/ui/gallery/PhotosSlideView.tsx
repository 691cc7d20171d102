/*
 * Lays the photos side by side on a strip and lets one set of gestures page, dismiss or zoom them.
 * The gesture callbacks work on shared values, which move the strip and fade the backdrop without
 * a render. A finished page turn goes through `pageChanged`, which renews the thumbnail position
 * and tells the parent, whose new `index` then decides which pages are mounted. So `page` can be
 * ahead of `index` for a moment, and the handle's `close` evens this out before the photo moves
 * back.
 */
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
import { usePhotoZoom } from './usePhotoZoom';
import { useSwipeToDismiss } from './useSwipeToDismiss';

export interface PhotosSlideHandle {
  /** Shows the next photo, or the previous one with -1, without an animation. */
  turn(by: 1 | -1): void;
  /** Moves the photo back to its thumbnail. */
  close(onClosed: () => void): void;
}

interface PhotosSlideViewProps {
  photos: readonly PhotoRecord[];
  /** The index of the current photo. */
  index: number;
  /** The position of a photo's thumbnail. Called for the first photo and after each change. */
  getBaseOrigin: (index: number) => OriginRectangle;
  /** 0 while the photo covers its thumbnail, 1 while it is open. */
  openVal: SharedValue<number>;
  updateIndex: (index: number) => void;
  /** Called before `getBaseOrigin`, so that the page below can first scroll to the thumbnail. */
  indexWillUpdate?: ((index: number) => void) | undefined;
  setPhotoMagnified: (magnified: boolean) => void;
  /** Called when the photo has been swiped off the screen. */
  closeBySwiping: () => void;
  onPress?: (() => void) | undefined;
  /** The colour that hides the thumbnail while the photo is away from it. */
  basePhotoCoverColor: string;
  ref?: Ref<PhotosSlideHandle>;
}

/**
 * Part of both the paging step and the `left` of each page, which must agree. On a screen 390
 * wide, page 2 lies at 2 * 410 = 820.
 */
const GAP = 20;
const RENDERED_NEIGHBOURS = 2;

/** Full-screen photos that can be paged through, zoomed, and swiped away. */
export function PhotosSlideView(props: PhotosSlideViewProps) {
  const { photos, index, getBaseOrigin, openVal, onPress } = props;
  // Kept as state, because the answer can depend on how far the page below is scrolled. It is not
  // asked for on each render.
  const [origin, setOrigin] = useState(() => getBaseOrigin(index));

  // The order matters: the page below scrolls first, and only then is the thumbnail's position
  // read. React batches the two state changes, so no photo is paired with the origin of another.
  function pageChanged(target: number) {
    props.indexWillUpdate?.(target);
    setOrigin(getBaseOrigin(target));
    props.updateIndex(target);
  }
  const paging = usePaging({
    count: photos.length,
    step: screen.width + GAP,
    initialIndex: index,
    onTurned: pageChanged,
  });
  const { page, offset, jumpTo, touch, grab, follow, release, settle } = paging;

  const { open, close } = usePhotoOpening(openVal);
  const zoom = usePhotoZoom(props.setPhotoMagnified);
  const { isZoomed, endZoom, zoomInto, movePhoto, startPinch, followPinch, endPinch } = zoom;
  const { swipeY, isDismissed, followSwipe, cancelSwipe, endSwipe } = useSwipeToDismiss(
    props.closeBySwiping,
  );

  useImperativeHandle(props.ref, () => ({
    turn(by) {
      const next = page.get() + by;
      // Stops at both ends: from index 4 of 5 photos, `next` is 5 and `photos[5]` is undefined, as
      // is `photos[-1]`.
      if (!photos[next]) return;
      jumpTo(next);
      pageChanged(next);
    },
    close(onClosed) {
      // A turn may not have been reported yet. If `page` is 3 and `index` still 2, the photo would
      // return to the thumbnail of 2, so the change to 3 is completed first.
      if (page.get() !== index) {
        jumpTo(page.get());
        pageChanged(page.get());
      }
      endZoom();
      close(onClosed);
    },
  }));

  // One pan gesture handles paging, swiping away and moving a zoomed photo. Its first movement decides.
  const drag = useSharedValue<'page' | 'dismiss' | 'move'>('move');
  const fingerX = useSharedValue(noFinger);
  const fingerY = useSharedValue(noFinger);
  const fingerCount = useSharedValue(1);

  /** Cancels the drag, because another gesture or the system has taken over the touch. */
  function cancelDrag() {
    'worklet';
    settle();
    if (drag.get() === 'dismiss') cancelSwipe();
    // A pan that is still running now falls through to `movePhoto`, and its end neither turns a
    // page nor dismisses.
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
      fingerCount.set(event.numberOfPointers);
      fingerMoved(fingerX, event.absoluteX);
      fingerMoved(fingerY, event.absoluteY);
      // Measured from the first touch, not from the start of the pan, which needs 5 points of
      // movement. With 6 across and 4 down the drag pages, with 3 and 8 it dismisses, and a tie
      // pages.
      const distanceX = Math.abs(event.absoluteX - fingerX.get().start);
      const distanceY = Math.abs(event.absoluteY - fingerY.get().start);
      if (isZoomed.get() || isDismissed.get() || event.numberOfPointers > 1) drag.set('move');
      else drag.set(distanceX >= distanceY ? 'page' : 'dismiss');
      if (drag.get() === 'page') grab(event.absoluteX);
    })
    .onUpdate(event => {
      // When a finger is added or lifted, the centre of the touches jumps.
      const fingersChanged = event.numberOfPointers !== fingerCount.get();
      fingerCount.set(event.numberOfPointers);
      // Compared with the last stored position, so this must come before `fingerMoved` receives
      // the new one.
      const stepX = event.absoluteX - fingerX.get().position;
      const stepY = event.absoluteY - fingerY.get().position;
      fingerMoved(fingerX, event.absoluteX);
      fingerMoved(fingerY, event.absoluteY);
      if (drag.get() === 'page') follow(event.absoluteX);
      else if (drag.get() === 'dismiss') followSwipe(stepY);
      else if (!fingersChanged) movePhoto(stepX, stepY);
    })
    .onEnd((_event, completed) => {
      if (!completed) cancelDrag();
      else if (drag.get() === 'page') release(true);
      else if (drag.get() === 'dismiss') endSwipe(flingDirection(fingerY.get()));
    });

  const pinch = Gesture.Pinch()
    .onStart(event => {
      if (isDismissed.get()) return;
      // The pan runs alongside the pinch and may already be paging or swiping. That has to end
      // before the same fingers start to zoom.
      cancelDrag();
      startPinch(event);
    })
    .onUpdate(event => followPinch(event))
    .onEnd(() => endPinch());

  const doubleTap = Gesture.Tap()
    .numberOfTaps(2)
    .maxDelay(300)
    .maxDistance(10)
    .onEnd((event, completed) => {
      if (!completed || isDismissed.get()) return;
      settle();
      if (isZoomed.get()) endZoom();
      else zoomInto(event.x, event.y);
    });
  const singleTap = Gesture.Tap()
    .maxDistance(10)
    .onEnd((_event, completed) => {
      if (completed && onPress && !isDismissed.get()) scheduleOnRN(onPress);
    });
  // A drag or pinch that starts first cancels the taps. The single tap waits until the double tap
  // has failed, so zooming by double tap doesn't also call `onPress`.
  const gestures = Gesture.Race(
    Gesture.Simultaneous(pinch, pan),
    Gesture.Exclusive(doubleTap, singleTap),
  );

  // Fades with the opening and with a swipe in either direction: fully open and swiped 200 of 800
  // points, the opacity is 1 * (1 - 0.25) = 0.75.
  const backdropStyle = useAnimatedStyle(() => ({
    opacity: openVal.get() * (1 - Math.abs(swipeY.get()) / screen.height),
  }));
  const stripStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: offset.get() }, { translateY: swipeY.get() }],
  }));

  // The neighbours of the current page get no origin and no `onReady`, so one that loads first
  // can't start the opening.
  return (
    <GestureDetector gesture={gestures}>
      <View style={styles.window} collapsable={false}>
        <ThumbnailCover origin={origin} openVal={openVal} color={props.basePhotoCoverColor} />
        <Animated.View style={[StyleSheet.absoluteFill, styles.backdrop, backdropStyle]} />
        <Animated.View style={[StyleSheet.absoluteFill, stripStyle]}>
          {photos.map(
            (photo, n) =>
              Math.abs(n - index) <= RENDERED_NEIGHBOURS && (
                <Layer
                  key={n}
                  style={[styles.page, { left: n * (screen.width + GAP) }]}
                  isCovered={n !== index}
                >
                  <Animated.View style={[StyleSheet.absoluteFill, n === index && zoom.zoomStyle]}>
                    <SlidePhoto
                      photo={photo}
                      label={`사진 ${n + 1}/${photos.length}`}
                      openVal={openVal}
                      origin={n === index ? origin : null}
                      onReady={n === index ? open : undefined}
                    />
                  </Animated.View>
                </Layer>
              ),
          )}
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
