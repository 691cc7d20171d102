/*
 * Fetches a published review and converts it into the form that the composer edits.
 */
import { apiClient } from '../core/apiClient';
import { QueryError } from '../core/QueryError';
import { UNAVAILABLE, unavailableText } from '../post/postQueries';
import { convertItem, convertPlace } from '../util/convertRecords';
import type { Review } from './review';

/** Loads a published review for editing. */
export async function loadReview(postEid: string): Promise<Review> {
  const { timeline } = await apiClient.query([
    'timeline {post(postEid: ?) {status post {eid body photos {eid uri width height} type place {PLACE_DEFAULT_FIELDS} item {ITEM_DEFAULT_FIELDS} mode rating2 ratingOld}}}',
    postEid,
  ]);
  const { status, post } = timeline.post;
  // The edit page treats this type differently from other errors: it shows the message and closes,
  // since loading again is no help.
  if (!post) throw new QueryError(UNAVAILABLE, unavailableText(status));
  const { body, type, place, item, mode, rating2, ratingOld, photos } = post;
  // `uploadedPhotos` are those on the server; `selectedPhotos` are added from the phone, so they
  // start empty.
  return {
    body,
    type,
    selectedPlace: place && convertPlace(place),
    selectedItem: item && convertItem(item),
    mode,
    rating: rating2,
    ratingOld,
    uploadedPhotos: photos.map(image => ({ image })),
    selectedPhotos: [],
  };
}
