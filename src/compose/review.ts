import type { LibraryPhotoRecord } from '../platform/photoAlbums';
import type { OldRating } from '../util/apiTypes';
import type { ItemRecord, PhotoRecord, PlaceRecord, PostRecord } from '../util/records';

/** The fields of a place that a review needs: for its card, and its location. */
export type TaggedPlace = Pick<
  PlaceRecord,
  'eid' | 'name' | 'branch' | 'category' | 'icon' | 'addressWithSpaceText' | 'location'
>;
export type TaggedItem = Pick<ItemRecord, 'eid' | 'name' | 'icon' | 'type' | 'maker'>;

/** 0 if nothing was chosen; "not_rated" removes the earlier rating if the review is already published. */
export type PostRating = number | 'not_rated';

/** 0 without a rating. */
export const starsOf = (rating: PostRating): number => (rating === 'not_rated' ? 0 : rating);

/**
 * A photo that is already on the server. It has the shape of the phone's photos, to share lists with them.
 */
export interface UploadedPhoto {
  image: PhotoRecord & { eid: string };
}

/** The content of a review. */
export interface Review {
  body: string;
  type: PostRecord['type'];
  selectedPlace: TaggedPlace | null;
  selectedItem: TaggedItem | null;
  /** "old" if it was rated before there were stars. */
  mode: PostRecord['mode'];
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

/** The photos of a review. Those on the server come first. */
export type ReviewPhotos = Pick<Review, 'uploadedPhotos' | 'selectedPhotos'>;

export const withoutPhoto = (photos: ReviewPhotos, index: number): ReviewPhotos => ({
  uploadedPhotos: photos.uploadedPhotos.filter((_, no) => no !== index),
  selectedPhotos: photos.selectedPhotos.filter(
    (_, no) => photos.uploadedPhotos.length + no !== index,
  ),
});
