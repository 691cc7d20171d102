/*
 * Draws the photo sheet at the height held in picker.top, a shared value that the drag gesture
 * changes directly. The picker's selectPhotosMode decides the rest: in 'full' the sheet has its
 * own header and a scrolling grid, otherwise it has the action buttons and can be dragged. Chosen
 * photos stay in temporarilySelectedPhotos, which gives the thumbnails their numbers and the done
 * button its state.
 */
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { interpolate, useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import type { IconName } from '../img/icons';
import type { LibraryPhotoRecord } from '../platform/photoAlbums';
import { screen } from '../platform/screen';
import { AlbumButton } from '../photos/AlbumButton';
import { AlbumGrid } from '../photos/AlbumGrid';
import type { AlbumCell } from '../photos/AlbumGrid';
import { CameraCell } from '../photos/CameraCell';
import { PhotoThumbnailView } from '../photos/PhotoThumbnailView';
import { Icon } from '../ui/Icon';
import { hairline } from '../ui/measures';
import { writePostPage as shared } from '../ui/styles/writePostPage';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { Composer } from './makeComposer';
import { BAR, tops } from './makePhotoPicker';
import type { PhotoPicker } from './makePhotoPicker';

/**
 * A sheet with the phone's photos over the lower part of the composer. Collapsed, it shows only its buttons.
 */
export function PhotoPickerSheet({ composer }: { composer: Composer }) {
  const { picker } = composer;
  // Destructured because worklets copy and freeze what they capture, here the whole picker.
  const { top, dragStarted, dragEnded } = picker;
  const isFull = useNode(picker, ({ selectPhotosMode }) => selectPhotosMode === 'full');
  // The sheet's top when the drag began. The gesture reports its translation from the starting
  // point, so each update adds it to this value and not to the current top.
  const start = useSharedValue(0);

  // Off in full mode, where vertical drags belong to the grid. The finger must move 10 points up
  // or down before the drag takes over, so taps still reach the buttons and photos.
  const drag = Gesture.Pan()
    .enabled(!isFull)
    .activeOffsetY([-10, 10])
    .onStart(() => {
      // Read from the live position and not derived from the mode, so a sheet caught between two
      // stops does not jump.
      start.set(top.get());
      // Gesture callbacks run on the UI thread, while the picker's functions live on the React
      // Native thread and have to be scheduled there.
      scheduleOnRN(dragStarted);
    })
    .onUpdate(({ translationY }) => {
      // Positions grow downwards, so tops.full is the smallest allowed value and tops.none the
      // largest. From a start of 500, a translation of -30 gives 470 if that lies between them.
      top.set(Math.min(tops.none, Math.max(tops.full, start.get() + translationY)));
    })
    // A gesture that the system cancels also ends here.
    .onEnd(({ velocityY, translationY }) => {
      // Passes true for an upward drag. The release speed decides, so a quick flick down counts as
      // down even if the sheet ended higher than it began. If the finger rested before lifting,
      // the speed is 0 and the distance decides: -60 gives true, 0 gives false.
      scheduleOnRN(dragEnded, (velocityY === 0 ? translationY : velocityY) < 0);
    });

  const positionStyle = useAnimatedStyle(() => ({ transform: [{ translateY: top.get() }] }));
  // The photos are opaque at the partial stop, half visible midway to the collapsed one and
  // invisible there. Without 'clamp' the value would go past 1 on the way up to full.
  const fadeStyle = useAnimatedStyle(() => ({
    opacity: interpolate(top.get(), [tops.partial, tops.none], [1, 0], 'clamp'),
  }));
  return (
    <GestureDetector gesture={drag}>
      <Animated.View style={[styles.sheet, positionStyle]} collapsable={false}>
        {isFull ? <PickerHeader picker={picker} /> : <ActionBar composer={composer} />}
        <Animated.View style={[styles.grid, fadeStyle]}>
          <PhotoGrid picker={picker} />
        </Animated.View>
      </Animated.View>
    </GestureDetector>
  );
}

/**
 * Stands at the top of the sheet in both the collapsed and the partial mode. When collapsed, its
 * bottom border takes the background colour, as no photos follow below it.
 */
function ActionBar({ composer }: { composer: Composer }) {
  const { picker, showSelectPlacePage, showSelectItemPage } = composer;
  const isOverPhotos = useNode(picker, ({ selectPhotosMode }) => selectPhotosMode === 'partial');
  return (
    <View style={[shared.actionButtonsContainer, !isOverPhotos && styles.alone]}>
      <ActionButton
        icon="camera/camera_filled_large"
        label="사진추가"
        event="select_photos"
        onPress={picker.activateFullPhotosMode}
      />
      <View style={styles.between} />
      <ActionButton
        icon="attribute/place_filled"
        label="장소"
        event="select_place"
        onPress={showSelectPlacePage}
      />
      <ActionButton
        icon="attribute/item_stroke"
        label="상품"
        event="select_item"
        onPress={showSelectItemPage}
      />
    </View>
  );
}

interface ActionButtonProps {
  icon: IconName;
  label: string;
  /**
   * The last part of the logged name: 'select_place' becomes 'button_pressed:select_place'.
   */
  event: string;
  onPress: () => void;
}

function ActionButton({ icon, label, event, onPress }: ActionButtonProps) {
  return (
    <Touchable
      style={shared.actionButtonTouchableHighlight}
      onPress={() => nodeIndex.actions.do(onPress, `button_pressed:${event}`)}
    >
      <View style={shared.actionButtonInnerContainer}>
        <Icon name={icon} size={16} color={color.orange500} style={styles.actionIcon} />
        <Text style={shared.actionButtonText}>{label}</Text>
      </View>
    </Touchable>
  );
}

function PickerHeader({ picker }: { picker: PhotoPicker }) {
  const { actions } = nodeIndex;
  // Zero disables the done button and greys its label. Otherwise the number is sent along with the
  // event.
  const count = useNode(
    picker,
    ({ temporarilySelectedPhotos }) => temporarilySelectedPhotos.length,
  );
  return (
    <View style={styles.header}>
      <Touchable
        hitSlop={8}
        onPress={() => actions.do(() => picker.activateNonePhotosMode(), 'button_pressed:close')}
      >
        <Text allowFontScaling={false} style={styles.cancel}>
          취소
        </Text>
      </Touchable>
      <AlbumButton albums={picker.albums} style={styles.album} />
      <Touchable
        hitSlop={8}
        disabled={count === 0}
        onPress={() =>
          actions.do(picker.photosSelected, 'button_pressed:photos_selection_done', {
            photos_count: count,
          })
        }
      >
        <Text allowFontScaling={false} style={[styles.done, count === 0 && styles.notYet]}>
          완료
        </Text>
      </Touchable>
    </View>
  );
}

function PhotoGrid({ picker }: { picker: PhotoPicker }) {
  const { albums } = picker;
  const isFull = useNode(picker, ({ selectPhotosMode }) => selectPhotosMode === 'full');
  // Depends on the picker alone, so selecting a photo does not give the grid a new cell function.
  // The numbers change inside NumberedPhoto, which has its own subscription.
  const cell = useCallback(
    (content: AlbumCell) =>
      content === 'camera' ? (
        <CameraCell
          selectPhoto={photo => {
            nodeIndex.routes.rootBack();
            picker.addPhoto(photo);
          }}
        />
      ) : (
        <NumberedPhoto photo={content} picker={picker} />
      ),
    [picker],
  );
  return (
    <AlbumGrid
      albums={albums}
      row={cell}
      handle={picker.grid}
      scrollEnabled={isFull} // otherwise dragging the photos moves the sheet
      onEnd={() =>
        nodeIndex.actions.do(() => void albums.loadMore(), 'page_scroll:end_reached', {})
      }
    />
  );
}

/** A component of its own, so that it re-renders only when its number changes. */
function NumberedPhoto({ photo, picker }: { photo: LibraryPhotoRecord; picker: PhotoPicker }) {
  // findIndex gives -1 for a photo that is not selected, so 0 means unselected and the first
  // selected photo gets 1. Comparing identifiers lets a record that was loaded again still match.
  const no = useNode(
    picker,
    ({ temporarilySelectedPhotos }) =>
      temporarilySelectedPhotos.findIndex(({ identifier }) => identifier === photo.identifier) + 1,
  );
  // Uploaded photos come first in the review, so numbering continues after them: with 2 uploaded,
  // the third selected photo shows 5. An unselected photo must stay at 0 and gets nothing added.
  const before = picker.uploadedCount();
  return (
    <PhotoThumbnailView photo={photo} select={picker.selectPhoto} no={no === 0 ? 0 : no + before} />
  );
}

/**
 * The sheet's height is what remains below tops.full, so at that stop it ends exactly at the
 * bottom of the screen. At lower stops the rest hangs below the edge.
 */
const styles = StyleSheet.create({
  alone: { borderBottomColor: color.background },
  sheet: {
    position: 'absolute',
    top: 0,
    right: 0,
    left: 0,
    height: screen.height - tops.full,
    backgroundColor: color.background,
  },
  between: { flex: 1 },
  actionIcon: { marginRight: 4 },
  grid: { flex: 1 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: BAR,
    paddingHorizontal: 16,
    borderBottomWidth: hairline,
    borderBottomColor: color.gray400,
  },
  cancel: { ...typography.body, color: color.gray800 },
  album: { flexShrink: 1 },
  done: { ...typography.titleSecondary, color: color.orange500 },
  notYet: { color: color.gray500 },
});
