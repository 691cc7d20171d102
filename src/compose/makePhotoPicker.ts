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

/** The bar of buttons, which always shows. */
export const BAR = 56;
const MOVE: WithTimingConfig = { duration: 380, easing: easeOutCubic };

/** Where the sheet's top edge rests, in points below the top of the screen. */
export const tops = {
  full: headerTop,
  partial: screen.height - 276,
  none: screen.height - BAR - screen.bottomBarHeight,
};

/** How the sheet lies: full, as it was on arrival, or folded away under the text or the keyboard. */
type Mode = keyof typeof tops;

interface State {
  selectPhotosMode: Mode;
  /** The photos numbered in the full sheet, in the order in which they were tapped. */
  temporarilySelectedPhotos: LibraryPhotoRecord[];
}

const MOST_PHOTOS = 30;

/** What the picker asks of the review that is being written, and does to it. */
interface Review {
  mode: Mode;
  /** Without those that the server has already. */
  photos: () => LibraryPhotoRecord[];
  /** Photos that the server has already. They count, too. */
  uploadedCount: () => number;
  placeLocation: () => Coordinate | null;
  updatePhotos: (photos: LibraryPhotoRecord[]) => void;
  /** The writer goes on with the text. */
  write: () => void;
}

const isSame = (a: LibraryPhotoRecord) => (b: LibraryPhotoRecord) => a.identifier === b.identifier;

/** The sheet of photos below a review. */
export function makePhotoPicker(review: Review) {
  const state: State = { selectPhotosMode: review.mode, temporarilySelectedPhotos: [] };

  const hasRoom = (photos: LibraryPhotoRecord[]) =>
    photos.length + review.uploadedCount() < MOST_PHOTOS;

  const picker = createNode({
    state,
    uploadedCount: review.uploadedCount,
    top: makeMutable<number>(tops[review.mode]),
    grid: createRef<ListHandle>(),
    keyboardHeight: 0,
    /** By a finger: the keyboard that goes away meanwhile does not move the sheet. */
    isHeld: false,
    albums: makePhotoAlbums({
      withVideos: true,
      placeLocation: review.placeLocation,
      chooseElsewhere: () => void picker.chooseElsewhere(),
      events: {
        requested: album_name => actions.log('load_album', { album_name }),
        loaded: (album_name, photos_count) =>
          actions.log('data_loaded:album', { album_name, photos_count }),
        failed: album_name => actions.log('data_load_failed:album', { album_name }),
      },
    }),

    /** Where the folded sheet lies: the keyboard carries its bar. */
    foldedTop(): number {
      return this.keyboardHeight > 0 ? screen.height - BAR - this.keyboardHeight : tops.none;
    },
    moveTo(top: number, arrived?: () => void): void {
      this.top.set(
        withTiming(top, MOVE, () => {
          'worklet';
          if (arrived) scheduleOnRN(arrived);
        }),
      );
    },

    activateFullPhotosMode(): void {
      dismissKeyboard();
      this.setState({
        selectPhotosMode: 'full',
        temporarilySelectedPhotos: review.photos(),
      });
      this.moveTo(tops.full);
      void this.albums.showNewer();
    },
    activateNonePhotosMode(arrived?: () => void): void {
      this.setState({ selectPhotosMode: 'none', temporarilySelectedPhotos: [] });
      this.moveTo(this.foldedTop(), () => {
        this.grid.current?.scrollTo(0);
        arrived?.();
      });
    },
    keyboardMoved(height: number): void {
      this.keyboardHeight = height;
      // Pulling the sheet up puts the keyboard away.
      if (!this.isHeld && this.state.selectPhotosMode !== 'full') this.activateNonePhotosMode();
    },
    grabbed(): void {
      this.isHeld = true;
      dismissKeyboard();
    },
    /** A finger has let go of the sheet, or the system has taken it away. */
    dropped(isUpwards: boolean): void {
      this.isHeld = false;
      if (isUpwards) this.activateFullPhotosMode();
      else this.activateNonePhotosMode();
    },

    selectPhoto(photo: LibraryPhotoRecord): void {
      if (photo.mediaType === 'video') showMessageAlert('', '동영상은 업로드할 수 없습니다.');
      else if (photo.mediaType !== 'image') showMessageAlert('', '지원되지 않는 미디어입니다.');
      else if (this.state.selectPhotosMode === 'full') this.numberPhoto(photo);
      else this.selectSinglePhoto(photo);
    },
    selectSinglePhoto(photo: LibraryPhotoRecord): void {
      actions.log('photo_selected');
      const photos = review.photos();
      if (hasRoom(photos) && !photos.some(isSame(photo))) {
        void this.take([...photos, photo]);
      }
      review.write();
    },
    numberPhoto(photo: LibraryPhotoRecord): void {
      const numbered = this.state.temporarilySelectedPhotos;
      const isNumbered = numbered.some(isSame(photo));
      if (!isNumbered && !hasRoom(numbered)) return;
      this.setState({
        temporarilySelectedPhotos: isNumbered
          ? numbered.filter(other => !isSame(photo)(other))
          : [...numbered, photo],
      });
    },
    /** A photo from elsewhere: those numbered so far come along. */
    addPhoto(photo: LibraryPhotoRecord): void {
      if (this.state.selectPhotosMode !== 'full') {
        this.selectSinglePhoto(photo);
        return;
      }
      this.numberPhoto(photo);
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
    /** The numbered photos are those of the review now. */
    photosSelected(): void {
      const photos = this.state.temporarilySelectedPhotos;
      actions.log(`photos_selected:${photos.length}`);
      void this.take(photos);
      this.activateNonePhotosMode(photos.length > 0 ? review.write : undefined);
    },

    /** They show at once; where and how they were taken is read from their files. */
    async take(photos: LibraryPhotoRecord[]): Promise<void> {
      review.updatePhotos(photos);
      const described = await Promise.all(photos.map(describePhoto));
      const now = review.photos();
      review.updatePhotos(now.map(photo => described.find(isSame(photo)) ?? photo));
    },
  });
  return picker;
}

export type PhotoPicker = ReturnType<typeof makePhotoPicker>;
