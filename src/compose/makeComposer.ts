import { createRef } from 'react';
import type { TextInput } from 'react-native';
import { createNode } from '../core/createNode';
import { afterPopup } from '../core/modalNode';
import { nodeIndex } from '../core/nodeIndex';
import { dismissKeyboard, onKeyboardChange, openKeyboard } from '../platform/keyboard';
import type { LibraryPhotoRecord } from '../platform/photoAlbums';
import { showActionSheetWithOptions } from '../ui/popups/actionSheet';
import { Navigator } from '../ui/navigation/Navigator';
import type { LoadingStatus } from '../util/errorTexts';
import type { Coordinate, PhotoRecord, PostRecord } from '../util/records';
import type { OldRating } from '../util/apiTypes';
import { deleteUnusedCopies } from './drafts';
import type { PostRating, TaggedItem, TaggedPlace } from './drafts';
import { SelectItemPage } from './SelectItemPage';
import { SelectPlacePage } from './SelectPlacePage';
import { makePhotoPicker } from './makePhotoPicker';
import { PostRatingPopup } from './PostRatingPopup';

/** A photo that the review has on the server already; in lists it stands beside the phone's. */
export interface UploadedPhoto {
  image: PhotoRecord & { eid: string };
}

/** The photos of a review, those of the server first. */
export type ReviewPhotos = Pick<Review, 'uploadedPhotos' | 'selectedPhotos'>;

/** What its author says in a review. */
export interface Review {
  body: string;
  type: PostRecord['type'];
  selectedPlace: TaggedPlace | null;
  selectedItem: TaggedItem | null;
  /** "old" for one from before there were stars. */
  mode: 'star' | 'old';
  rating: PostRating;
  ratingOld: OldRating | null;
  uploadedPhotos: UploadedPhoto[];
  selectedPhotos: LibraryPhotoRecord[];
}

export const emptyReview: Review = {
  body: '',
  type: 'none',
  selectedPlace: null,
  selectedItem: null,
  mode: 'star',
  rating: 0,
  ratingOld: null,
  uploadedPhotos: [],
  selectedPhotos: [],
};

interface State extends Review {
  /** Of a published review, which comes from the server. */
  loadingStatus: LoadingStatus;
  errorStatusMessage: string;
  /** Other reviews wait on the phone. */
  savedDraftsAvailable: boolean;
}

interface Options {
  /** Null for a published one that is still to come from the server. */
  review: Review | null;
  /** Nobody can read it yet. */
  isNew: boolean;
  /** Leaves the page. */
  cancelButtonPressed: () => void;
  /** Follows each change, to keep it on the phone. */
  changed: () => void;
}

/** A photo that does not know its place says 0. */
const placeOf = ({ location }: LibraryPhotoRecord): Coordinate[] =>
  location && location.latitude !== 0 && location.longitude !== 0 ? [location] : [];

export const withoutPhoto = (photos: ReviewPhotos, index: number): ReviewPhotos => ({
  uploadedPhotos: photos.uploadedPhotos.filter((_, no) => no !== index),
  selectedPhotos: photos.selectedPhotos.filter(
    (_, no) => photos.uploadedPhotos.length + no !== index,
  ),
});

/** What writing and changing a review have in common. */
export function makeComposer({ review, isNew, cancelButtonPressed, changed }: Options) {
  const { actions, modal, routes } = nodeIndex;
  const state: State = {
    ...(review ?? emptyReview),
    loadingStatus: review ? 'LOADED' : 'LOADING',
    errorStatusMessage: '',
    savedDraftsAvailable: false,
  };

  const composer = createNode({
    state,
    input: createRef<TextInput>(),
    /**
     * The review was sent, saved or thrown away: what the phone still reads about its photos must not bring
     * it back, and a second press sends nothing.
     */
    isLeaving: false,

    change(partial: Partial<Review>): void {
      this.setState(partial);
      if (!this.isLeaving) changed();
    },
    /** Opens the keyboard once no page slides any more: that would close it. */
    write(): void {
      Navigator.runAfterAnimations(() => openKeyboard(this.input.current));
    },
    postBodyUpdated(body: string): void {
      this.change({ body });
    },

    /** Asks for stars. They begin with `first` or as they are; those of a published review are given anew. */
    askForRating(first?: PostRating): void {
      const { selectedPlace: place, selectedItem: item } = this.state;
      if (!place && !item) return;
      const rating = first ?? (isNew ? this.state.rating : 0);
      const props = { place, item, rating, rate: this.rate };
      dismissKeyboard();
      modal.openModalWithComponent(PostRatingPopup, props);
    },
    rate(rating: number): void {
      actions.log(`${this.state.type}_rated`, { rating });
      this.change({ mode: 'star', rating });
      // The keyboard would hide the photos that wait below a new review.
      if (!isNew || this.state.selectedPhotos.length > 0) afterPopup(this.write);
    },

    showSelectPlacePage(): void {
      dismissKeyboard();
      const { selectedPhotos } = this.state;
      routes.rootRoute(SelectPlacePage, 'FloatFromBottom', {
        centerCoordinate: selectedPhotos.flatMap(placeOf).at(-1) ?? null,
        selectPlaceFromSearch: this.selectPlaceFromSearch,
      });
    },
    selectPlaceFromSearch(selectedPlace: TaggedPlace): void {
      actions.log('place_selected', { place_eid: selectedPlace.eid });
      this.tag({ type: 'place', selectedPlace, selectedItem: null, rating: 'not_rated' });
    },
    showSelectItemPage(): void {
      dismissKeyboard();
      routes.rootRoute(SelectItemPage, 'FloatFromBottom', {
        selectItemFromSearch: this.selectItemFromSearch,
      });
    },
    selectItemFromSearch(selectedItem: TaggedItem): void {
      actions.log('item_selected', { item_eid: selectedItem.eid });
      this.tag({
        type: 'item',
        selectedItem,
        selectedPlace: null,
        rating: isNew ? 0 : 'not_rated',
      });
    },
    tag(tag: Pick<Review, 'type' | 'selectedPlace' | 'selectedItem' | 'rating'>): void {
      const place = this.state.selectedPlace;
      this.change(tag);
      // Below a new review photos show: those of its place come first.
      if (isNew && tag.selectedPlace !== place) void picker.albums.showFirstAlbum();
      if (tag.type !== 'none') Navigator.runAfterAnimations(() => this.askForRating());
    },
    clearPlaceOrItemSelection(): void {
      const clear = () =>
        this.tag({ type: 'none', selectedPlace: null, selectedItem: null, rating: 'not_rated' });
      if (!isNew && this.state.body === '') {
        clear();
        return;
      }
      const option = this.state.type === 'place' ? '장소 해제' : '상품 해제';
      showActionSheetWithOptions({ options: [option] }, index => {
        if (index === 0) clear();
      });
    },

    deselectPhotoByIndex(index: number): void {
      actions.log(`photo_deleted:${index + 1}`);
      this.change(withoutPhoto(this.state, index));
    },
    photosUpdated(uploadedPhotos: UploadedPhoto[], selectedPhotos: LibraryPhotoRecord[]): void {
      this.change({ uploadedPhotos, selectedPhotos });
    },
  });

  const picker = makePhotoPicker({
    mode: isNew ? 'partial' : 'none',
    photos: () => composer.state.selectedPhotos,
    uploadedCount: () => composer.state.uploadedPhotos.length,
    placeLocation: () => composer.state.selectedPlace?.location ?? null,
    updatePhotos: selectedPhotos => composer.change({ selectedPhotos }),
    write: composer.write,
  });
  let stopListening: (() => void) | undefined;

  return Object.assign(composer, {
    picker,

    start(): void {
      stopListening = onKeyboardChange((_, height) => picker.keyboardMoved(height));
      Navigator.runAfterAnimations(picker.albums.start);
      deleteUnusedCopies().catch(() => {}); // the next start tries again
    },
    componentWillUnmount(): void {
      stopListening?.();
      picker.albums.stop();
    },

    cancelButtonPressed,
    /** Android's back button folds the photos first. */
    backButtonPressed(): boolean {
      if (picker.state.selectPhotosMode === 'full') picker.activateNonePhotosMode();
      else cancelButtonPressed();
      return true;
    },
  });
}

export type Composer = ReturnType<typeof makeComposer>;
