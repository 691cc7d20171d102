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
import type { Coordinate } from '../util/records';
import { deleteUnusedCopies } from './drafts';
import { SelectItemPage } from './SelectItemPage';
import { SelectPlacePage } from './SelectPlacePage';
import { makePhotoPicker } from './makePhotoPicker';
import { PostRatingPopup } from './PostRatingPopup';
import { emptyReview, withoutPhoto } from './review';
import type { PostRating, Review, TaggedItem, TaggedPlace, UploadedPhoto } from './review';

interface State extends Review {
  /** For a published review, which is loaded from the server. */
  loadingStatus: LoadingStatus;
  errorStatusMessage: string;
  /** Whether there are saved drafts. */
  savedDraftsAvailable: boolean;
}

interface Options {
  /** Null for a published review that has yet to be loaded. */
  review: Review | null;
  /** Whether the review is unpublished. */
  isNew: boolean;
  /** Closes the page. */
  cancelButtonPressed: () => void;
  /** Called after each change, to store it on the phone. */
  onChange: () => void;
}

/** Photos without a location may have the coordinates 0, 0. */
const locationOf = ({ location }: LibraryPhotoRecord): Coordinate[] =>
  location && location.latitude !== 0 && location.longitude !== 0 ? [location] : [];

/** The common part of writing and editing a review. */
export function makeComposer({ review, isNew, cancelButtonPressed, onChange }: Options) {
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
     * True once the review was sent, saved or deleted. Details of photos that are read later must not store
     * it again, and pressing the button again must not send it again.
     */
    isLeaving: false,

    change(partial: Partial<Review>): void {
      this.setState(partial);
      if (!this.isLeaving) onChange();
    },
    /** Opens the keyboard after the page transition, which would close it. */
    continueWriting(): void {
      Navigator.runAfterAnimations(() => openKeyboard(this.input.current));
    },
    postBodyUpdated(body: string): void {
      this.change({ body });
    },

    /** Opens the rating popup with `first` or the current rating. A published review starts without one. */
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
      // A new review without photos shows the photo sheet, which the keyboard would cover.
      if (!isNew || this.state.selectedPhotos.length > 0) afterPopup(this.continueWriting);
    },

    showSelectPlacePage(): void {
      dismissKeyboard();
      const { selectedPhotos } = this.state;
      routes.rootRoute(SelectPlacePage, 'FloatFromBottom', {
        centerCoordinate: selectedPhotos.flatMap(locationOf).at(-1) ?? null,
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
      // A new review shows the photo sheet: photos taken near the place come first.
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
    continueWriting: composer.continueWriting,
  });
  let unsubscribe: (() => void) | undefined;

  return Object.assign(composer, {
    picker,

    start(): void {
      unsubscribe = onKeyboardChange((_, height) => picker.keyboardMoved(height));
      Navigator.runAfterAnimations(picker.albums.start);
      deleteUnusedCopies().catch(() => {}); // retried after the next start of the app
    },
    componentWillUnmount(): void {
      unsubscribe?.();
      picker.albums.stop();
    },

    cancelButtonPressed,
    /** Android's back button closes the photo sheet first. */
    backButtonPressed(): boolean {
      if (picker.state.selectPhotosMode === 'full') picker.activateNonePhotosMode();
      else cancelButtonPressed();
      return true;
    },
  });
}

export type Composer = ReturnType<typeof makeComposer>;
