/*
 * Shows the photos on a horizontal strip over the whole screen and removes them from a working
 * copy. The current page exists twice: as a shared value that the paging gesture moves, and as
 * React state that decides what is rendered, and the two must be brought together before removing
 * or closing. One value, openVal, drives the opening and closing of the backdrop, header and
 * photo. The review itself changes only when the done button hands the remaining photos to
 * photosUpdated.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { GestureResponderEvent } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { nodeIndex } from '../core/nodeIndex';
import type { LibraryPhotoRecord } from '../platform/photoAlbums';
import { screen } from '../platform/screen';
import { useAccessibilityFocus } from '../platform/screenReader';
import { hideStatusBar, showStatusBar } from '../platform/statusBar';
import { fitPhoto, SlidePhoto, ThumbnailCover } from '../ui/gallery/SlidePhoto';
import type { OriginRectangle } from '../ui/gallery/SlidePhoto';
import { usePhotoOpening } from '../ui/gallery/usePhotoOpening';
import { Icon } from '../ui/Icon';
import { usePaging } from '../ui/lists/usePaging';
import { headerHeight } from '../ui/measures';
import { showMessageAlert } from '../ui/popups/messageAlert';
import { photoNavigation } from '../ui/styles/photoNavigation';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { withoutPhoto } from './review';
import type { ReviewPhotos, UploadedPhoto } from './review';

interface Props {
  initialPhotos: ReviewPhotos;
  initialIndex: number;
  /** The photo's position in the review, for the given number of photos. */
  getBaseOrigin: (count: number, index: number) => OriginRectangle;
  /** Called with the remaining photos when "완료" is pressed. */
  photosUpdated: (uploadedPhotos: UploadedPhoto[], selectedPhotos: LibraryPhotoRecord[]) => void;
  /** Called after that, when the closing animation has ended. */
  continueWriting: () => void;
  close: () => void;
}

/** Leaves room for the edges of the previous and next photos. */
const AREA: OriginRectangle = {
  x: 32,
  y: headerHeight + 16,
  width: screen.width - 64,
  height: screen.height - headerHeight - 144,
};
/**
 * The distance between pages, smaller than a page's own width, so neighbours overlap. On a screen
 * 390 wide the area is 326 and the step 334: the first area ends at 358, the next begins at 366,
 * and 24 points of it are visible.
 */
const STEP = AREA.width + 8;
const RENDERED_NEIGHBOURS = 2;

/**
 * Parameters of the closing event, which the cancel and done buttons both log under the same name.
 */
const closed = (event: GestureResponderEvent) => ({ method: 'button', post_eid: null, event });

/** Shows a review's photos one by one, to look at or remove. */
export function PhotosEditor(props: Props) {
  const { actions, modal } = nodeIndex;
  const { initialPhotos, initialIndex, getBaseOrigin, photosUpdated, continueWriting } = props;
  // Starts as the review's photos and then belongs to the editor, so cancelling simply drops the
  // removals.
  const [remaining, setRemaining] = useState(initialPhotos);
  const { uploadedPhotos, selectedPhotos } = remaining;
  const photos = [...uploadedPhotos, ...selectedPhotos];
  const [index, setIndex] = useState(initialIndex);
  const origin = getBaseOrigin(photos.length, index);
  // Runs from 0, closed, towards 1, open.
  const openVal = useSharedValue(0);
  // A ref takes effect at once, whereas state would still be false for a second press before the
  // next render. It is never reset, as closing ends this component's use.
  const isClosing = useRef(false);
  const editor = useAccessibilityFocus();

  // offset moves the strip, while page can run ahead of index during a transition, until onTurned
  // reports the new page.
  const { page, offset, jumpTo, makeDrag } = usePaging({
    count: photos.length,
    step: STEP,
    initialIndex,
    onTurned: setIndex,
  });

  const { open, close: closePhoto } = usePhotoOpening(openVal);

  // Both header buttons and the back button end here. The default does nothing, so cancelling
  // closes without continuing to write.
  function close(then = () => {}) {
    if (isClosing.current) return;
    isClosing.current = true;
    // A transition may still be under way. Settling on the page it leads to makes the closing
    // animation use that photo and its origin.
    if (page.get() !== index) {
      jumpTo(page.get());
      setIndex(page.get());
    }
    showStatusBar();
    // The editor is removed first and the follow-up runs after it, so continueWriting is not
    // called while the editor is still animating.
    closePhoto(() => {
      props.close();
      then();
    });
  }

  const logOpened = useEffectEvent(() => {
    actions.log('photo_slide_for_editing:opened', {
      photo_no: initialIndex + 1,
      uploaded_photos_count: uploadedPhotos.length,
      selected_photos_count: selectedPhotos.length,
      post_eid: null,
    });
  });
  // Registered just once, yet as an effect event it calls the close of the latest render and so
  // compares with the current index.
  const backButtonPressed = useEffectEvent(() => close());
  useEffect(() => {
    logOpened();
    hideStatusBar();
    modal.registerMountedComponent({ close: () => backButtonPressed() });
    // Returned as the cleanup, so the status bar comes back even if the editor is unmounted
    // without its own close.
    return showStatusBar;
  }, [modal]);

  function remove() {
    // Keeps the list from becoming empty, so there is a current photo at all times for the strip
    // and the origin.
    if (photos.length === 1) {
      showMessageAlert('', '마지막 사진입니다');
      return;
    }
    // During a page transition `index` is still the previous page, so its photo would be removed.
    const currentIndex = page.get();
    setRemaining(withoutPhoto(remaining, currentIndex));
    // photos still has the old length here, so the new last index is length - 2. Of 4 photos,
    // removing index 3 moves to 2, while removing index 1 stays at 1, where the following photo
    // now is.
    const next = Math.min(currentIndex, photos.length - 2);
    // The strip and the React state are moved together; changing one alone would show a page other
    // than the one treated as current.
    jumpTo(next);
    setIndex(next);
  }

  // Needs 5 points of sideways movement, so a tap on the delete button is not taken for a drag.
  const pan = makeDrag().activeOffsetX([-5, 5]);

  const backdropStyle = useAnimatedStyle(() => ({ opacity: openVal.get() }));
  const stripStyle = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));
  /** Hidden during the opening and closing animations, which move only the current photo. */
  const othersStyle = useAnimatedStyle(() => ({ opacity: openVal.get() > 0.99 ? 1 : 0 }));

  return (
    <View ref={editor} style={StyleSheet.absoluteFill} collapsable={false}>
      <ThumbnailCover origin={origin} openVal={openVal} color={color.background} />
      <Animated.View style={[StyleSheet.absoluteFill, styles.backdrop, backdropStyle]} />
      <GestureDetector gesture={pan}>
        <Animated.View style={[StyleSheet.absoluteFill, stripStyle]} collapsable={false}>
          {photos.map(({ image }, n) => {
            // At index 3 the pages 1 to 5 are rendered. Each page has its own absolute left, so
            // leaving out the others does not shift the strip.
            if (Math.abs(n - index) > RENDERED_NEIGHBOURS) return null;
            // The delete button is 45 wide and ends at the photo's right edge, not the area's:
            // with x 32 and width 326 it starts at 313 and ends at 358.
            const { x, y, width } = fitPhoto(image, AREA);
            // Only the current photo gets the origin and onReady, so the opening waits for that
            // photo and not for a neighbour.
            const isShown = n === index;
            return (
              <Animated.View
                key={image.uri}
                style={[styles.page, { left: n * STEP }, isShown ? styles.shown : othersStyle]}
                aria-hidden={!isShown}
              >
                <SlidePhoto
                  photo={image}
                  label={`사진 ${n + 1}/${photos.length}`}
                  openVal={openVal}
                  origin={isShown ? origin : null}
                  onReady={isShown ? open : undefined}
                  area={AREA}
                />
                <Animated.View
                  style={[styles.remove, { left: x + width - 45, top: y }, othersStyle]}
                >
                  <Touchable aria-label="사진 빼기" style={styles.removeButton} onPress={remove}>
                    <View style={styles.cross}>
                      <Icon name="action/delete_round" size={30} color={color.background} />
                    </View>
                  </Touchable>
                </Animated.View>
              </Animated.View>
            );
          })}
        </Animated.View>
      </GestureDetector>
      <Animated.View style={[photoNavigation.container, styles.top, backdropStyle]}>
        <Touchable
          style={photoNavigation.closeButton}
          onPress={event => actions.do(close, 'photo_slide:closed', closed(event))}
        >
          <Text allowFontScaling={false} style={photoNavigation.closeButtonText}>
            취소
          </Text>
        </Touchable>
        <Text allowFontScaling={false} numberOfLines={1} style={photoNavigation.title}>
          사진 수정
        </Text>
        <Touchable
          style={photoNavigation.applyButton}
          onPress={event =>
            actions.do(
              () => {
                // Comes before closing, so the review already has the remaining photos when the
                // animation back to it begins.
                photosUpdated(uploadedPhotos, selectedPhotos);
                close(continueWriting);
              },
              'photo_slide:closed',
              closed(event),
            )
          }
        >
          <Text allowFontScaling={false} style={photoNavigation.applyButtonText}>
            완료
          </Text>
        </Touchable>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  backdrop: { backgroundColor: '#000' },
  page: { position: 'absolute', top: 0, width: screen.width, height: screen.height },
  /** Otherwise the next page would cover half of the delete button. */
  shown: { zIndex: 1 },
  remove: { position: 'absolute' },
  removeButton: { alignItems: 'center', justifyContent: 'center', width: 45, height: 45 },
  /** Keeps the icon visible on bright photos. */
  cross: { borderRadius: 15, backgroundColor: color.gray800 },
  top: { top: screen.statusBarHeight },
});
