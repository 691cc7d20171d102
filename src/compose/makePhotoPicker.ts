import { createRef } from 'react';
import { makeMutable, withTiming } from 'react-native-reanimated';
import type { WithTimingConfig } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { actions } from '../core/actionsNode';
import { createNode } from '../core/createNode';
import { dismissKeyboard } from '../platform/keyboard';
import { getPhotoViaMore } from '../platform/morePhotos';
import { describePhoto } from '../platform/photoAlbums';
import type { LibraryPhotoRecord } from '../platform/photoAlbums';
import { screen } from '../platform/screen';
import { makePhotoAlbums } from '../photos/makePhotoAlbums';
import { showFailureAlert } from '../core/failureAlert';
import type { ListHandle } from '../core/ListHandle';
import { headerTop } from '../ui/measures';
import { showMessageAlert } from '../ui/popups/messageAlert';
import { easeOutCubic } from '../util/easing';
import type { Coordinate } from '../util/records';

/** Height of the button bar, which is always visible. */
export const BAR = 56;
const MOVE: WithTimingConfig = { duration: 380, easing: easeOutCubic };

/** Positions of the sheet's top edge, in points from the top of the screen. */
export const tops = {
  full: headerTop,
  partial: screen.height - 276,
  none: screen.height - BAR - screen.bottomBarHeight,
};

/** `full`; `partial`, as a new review opens; or `none`, collapsed to the button bar. */
type Mode = keyof typeof tops;

interface State {
  selectPhotosMode: Mode;
  /** The photos selected in the full sheet, in the order in which they were tapped. */
  temporarilySelectedPhotos: LibraryPhotoRecord[];
}

const MAX_PHOTOS = 30;

/** The parts of the composer that the photo picker uses. */
interface Options {
  mode: Mode;
  /** Without those that are already on the server. */
  photos: () => LibraryPhotoRecord[];
  /** The number of photos already on the server. They count towards the limit. */
  uploadedCount: () => number;
  placeLocation: () => Coordinate | null;
  updatePhotos: (photos: LibraryPhotoRecord[]) => void;
  /** Opens the keyboard to continue with the text. */
  continueWriting: () => void;
}

const isSame = (a: LibraryPhotoRecord) => (b: LibraryPhotoRecord) => a.identifier === b.identifier;

/** The sheet for choosing a review's photos. */
export function makePhotoPicker(composer: Options) {
  const state: State = { selectPhotosMode: composer.mode, temporarilySelectedPhotos: [] };

  const hasRoom = (photos: LibraryPhotoRecord[]) =>
    photos.length + composer.uploadedCount() < MAX_PHOTOS;

  const picker = createNode({
    state,
    uploadedCount: composer.uploadedCount,
    top: makeMutable<number>(tops[composer.mode]),
    grid: createRef<ListHandle>(),
    keyboardHeight: 0,
    /** True during a drag. The keyboard closes then, which must not move the sheet. */
    isDragging: false,
    albums: makePhotoAlbums({
      withVideos: true,
      placeLocation: composer.placeLocation,
      chooseElsewhere: () => void picker.chooseElsewhere(),
      events: {
        requested: album_name => actions.log('load_album', { album_name }),
        loaded: (album_name, photos_count) =>
          actions.log('data_loaded:album', { album_name, photos_count }),
        failed: album_name => actions.log('data_load_failed:album', { album_name }),
      },
    }),

    /** The position of the collapsed sheet: its button bar sits on top of the keyboard. */
    collapsedTop(): number {
      return this.keyboardHeight > 0 ? screen.height - BAR - this.keyboardHeight : tops.none;
    },
    moveTo(top: number, onArrived?: () => void): void {
      this.top.set(
        withTiming(top, MOVE, () => {
          'worklet';
          if (onArrived) scheduleOnRN(onArrived);
        }),
      );
    },

    activateFullPhotosMode(): void {
      dismissKeyboard();
      this.setState({
        selectPhotosMode: 'full',
        temporarilySelectedPhotos: composer.photos(),
      });
      this.moveTo(tops.full);
      void this.albums.showNewer();
    },
    activateNonePhotosMode(onArrived?: () => void): void {
      this.setState({ selectPhotosMode: 'none', temporarilySelectedPhotos: [] });
      this.moveTo(this.collapsedTop(), () => {
        this.grid.current?.scrollTo(0);
        onArrived?.();
      });
    },
    keyboardMoved(height: number): void {
      this.keyboardHeight = height;
      // Opening the sheet closes the keyboard, which must not collapse the sheet again.
      if (!this.isDragging && this.state.selectPhotosMode !== 'full') this.activateNonePhotosMode();
    },
    dragStarted(): void {
      this.isDragging = true;
      dismissKeyboard();
    },
    /** Called when a drag ends or is cancelled by the system. */
    dragEnded(isUpwards: boolean): void {
      this.isDragging = false;
      if (isUpwards) this.activateFullPhotosMode();
      else this.activateNonePhotosMode();
    },

    selectPhoto(photo: LibraryPhotoRecord): void {
      if (photo.mediaType === 'video') showMessageAlert('', '동영상은 업로드할 수 없습니다.');
      else if (photo.mediaType !== 'image') showMessageAlert('', '지원되지 않는 미디어입니다.');
      else if (this.state.selectPhotosMode === 'full') this.togglePhoto(photo);
      else this.selectSinglePhoto(photo);
    },
    selectSinglePhoto(photo: LibraryPhotoRecord): void {
      actions.log('photo_selected');
      const photos = composer.photos();
      if (hasRoom(photos) && !photos.some(isSame(photo))) {
        void this.setPhotos([...photos, photo]);
      }
      composer.continueWriting();
    },
    togglePhoto(photo: LibraryPhotoRecord): void {
      const selected = this.state.temporarilySelectedPhotos;
      const isSelected = selected.some(isSame(photo));
      if (!isSelected && !hasRoom(selected)) return;
      this.setState({
        temporarilySelectedPhotos: isSelected
          ? selected.filter(other => !isSame(photo)(other))
          : [...selected, photo],
      });
    },
    /** Adds a photo from the camera or another app, together with those selected so far. */
    addPhoto(photo: LibraryPhotoRecord): void {
      if (this.state.selectPhotosMode !== 'full') {
        this.selectSinglePhoto(photo);
        return;
      }
      if (!this.state.temporarilySelectedPhotos.some(isSame(photo))) this.togglePhoto(photo);
      this.photosSelected();
    },
    async chooseElsewhere(): Promise<void> {
      actions.log('android_album_more_selected');
      try {
        const photo = await getPhotoViaMore();
        if (photo) this.addPhoto(photo);
      } catch (error) {
        showFailureAlert(error);
      }
    },
    /** Replaces the photos of the review with the selected ones. */
    photosSelected(): void {
      const photos = this.state.temporarilySelectedPhotos;
      actions.log(`photos_selected:${photos.length}`);
      void this.setPhotos(photos);
      this.activateNonePhotosMode(photos.length > 0 ? composer.continueWriting : undefined);
    },

    /** Shows the photos at once, and adds the time and location from their files later. */
    async setPhotos(photos: LibraryPhotoRecord[]): Promise<void> {
      composer.updatePhotos(photos);
      const described = await Promise.all(photos.map(describePhoto));
      const now = composer.photos();
      composer.updatePhotos(now.map(photo => described.find(isSame(photo)) ?? photo));
    },
  });
  return picker;
}

export type PhotoPicker = ReturnType<typeof makePhotoPicker>;
