/*
 * Lets the photos at the top of a subject page be swiped and opened, although the list covers
 * them. The pager keeps the position and reports turns to the page, while a transparent row in the
 * list catches the touches and drives the pager. The current index is also in the page's state, so
 * the full-screen view and the pager must both be kept in step with it.
 */
import { StyleSheet } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useSharedValue } from 'react-native-reanimated';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { screen } from '../platform/screen';
import { PhotosView } from '../ui/gallery/PhotosView';
import { usePaging } from '../ui/lists/usePaging';
import { backSwipeEdge, headerHeight } from '../ui/measures';
import { Touchable } from '../ui/Touchable';
import type { SubjectPageNode } from './makeSubjectPage';

export const PHOTO_HEIGHT = 240;
/** How far the list scrolls until the photos have collapsed into the bar. */
export const COLLAPSE_DISTANCE = PHOTO_HEIGHT - headerHeight;

/** The position and size from which a photo opens. */
const ORIGIN = { x: 0, y: 0, width: screen.width, height: PHOTO_HEIGHT };

export type PhotoPager = ReturnType<typeof usePhotoPager>;

/** The pager of the photos at the top. They lie under the list, so `PhotoTouchArea` handles their touches. */
export function usePhotoPager(page: SubjectPageNode) {
  // Stays 0 until the subject has loaded, since a preview is not considered here.
  const count = useNode(page, ({ subject }) => subject?.headerPhotos.length ?? 0);
  return usePaging({
    count,
    step: screen.width,
    isFirm: true,
    onTurned: page.photoTurned,
  });
}

interface Props {
  page: SubjectPageNode;
  pager: PhotoPager;
}

/** An empty first row that lets the photos below be swiped and opened. */
export function PhotoTouchArea({ page, pager }: Props) {
  // `undefined` until the subject has loaded, which turns the swipe off; an empty array only
  // leaves out the button.
  const photos = useNode(page, ({ subject }) => subject?.headerPhotos);
  // A shared value, because the gesture callbacks run on the UI thread and have to see each
  // other's writes at once.
  const isSwiped = useSharedValue(false);
  const { scrollY } = page;
  const { touch, grab, follow, release, jumpTo } = pager;

  function open() {
    const initialIndex = page.state.photoIndex;
    if (!photos?.[initialIndex]) return;
    // Counted from 1 in the event, so index 0 is logged as 1.
    nodeIndex.actions.log(`photo_clicked:${initialIndex + 1}`, page.ids);
    nodeIndex.modal.openModalWithComponent(PhotosView, {
      photos,
      initialIndex,
      origin: ORIGIN,
      updateIndex(photoIndex) {
        // Sets the index directly instead of calling `photoTurned`, which would log a swipe on
        // this page.
        page.setState({ photoIndex });
        jumpTo(photoIndex);
      },
    });
    // `ORIGIN` describes the photos at full height, which they have only while the list is at the
    // top.
    page.scrollUp();
  }

  // The negative slop leaves the left edge out of the swipe area. Moving 6 points sideways starts
  // the swipe, but moving 11 down first makes it fail, so the list can scroll.
  const swipe = Gesture.Pan()
    .enabled(photos !== undefined)
    .hitSlop({ left: -backSwipeEdge })
    .activeOffsetX([-5, 5])
    .failOffsetY([-10, 10])
    .onBegin(event => touch(event.absoluteX))
    .onStart(event => {
      // Decided once per gesture: a swipe that starts while the list is scrolled down is ignored
      // to its end, even if the list reaches the top meanwhile.
      isSwiped.set(scrollY.get() <= 0);
      if (isSwiped.get()) grab(event.absoluteX);
    })
    .onUpdate(event => {
      if (isSwiped.get()) follow(event.absoluteX);
    })
    .onEnd((_event, completed) => {
      if (isSwiped.get()) release(completed);
    });

  return (
    <GestureDetector gesture={swipe} touchAction="pan-y">
      <Animated.View style={styles.container} collapsable={false}>
        {photos && photos.length > 0 && (
          <Touchable
            aria-label="사진 크게 보기"
            style={StyleSheet.absoluteFill}
            pressedStyle={null}
            onPress={open}
          />
        )}
      </Animated.View>
    </GestureDetector>
  );
}

/**
 * Scrolling by the height of this row is exactly the distance after which the photos have
 * collapsed.
 */
const styles = StyleSheet.create({ container: { height: COLLAPSE_DISTANCE } });
