import { itemUpdated, placeUpdated } from '../core/appEvents';
import { nodeIndex } from '../core/nodeIndex';
import type { PostPageRecord, PostRecord, UserPin, UserRating } from '../util/records';
import type { PostRating } from './drafts';

/** What the author has just said about the place or item; nothing where he skipped the question. */
function ratingPatch(rating: PostRating): { userRating?: UserRating | null } {
  if (rating === 0) return {};
  if (rating === 'not_rated') return { userRating: null };
  return { userRating: { mode: 'star', rating, ratingOld: null, ratedAt: new Date() } };
}

/** A review brings the pin of its place without the stars, which the pinned places show. */
function withRating(pin: UserPin, { userRating }: ReturnType<typeof ratingPatch>): UserPin {
  return userRating === null ? { ...pin, mode: 'star', rating: 0 } : { ...pin, ...userRating };
}

/** 1 when the server counts the author's first rating of it. */
const isFirst = (subject: { eid: string; newlyRated?: boolean | null } | null): number =>
  subject?.newlyRated === true ? 1 : 0;

/** Tells what a review has changed about its place or item, and about its author's counts. */
export function emitReviewUpdates(
  { place, item }: PostRecord | PostPageRecord,
  rating: PostRating,
): void {
  const { login } = nodeIndex;
  const { user } = login.state;
  if (!user) return;
  login.updateUser({
    placeRatingsCount: user.placeRatingsCount + isFirst(place),
    itemRatingsCount: user.itemRatingsCount + isFirst(item),
  });
  const patch = ratingPatch(rating);
  if (place) {
    const { userPin } = place;
    placeUpdated.emit({
      ...place,
      ...patch,
      ...(userPin && { userPin: withRating(userPin, patch) }),
    });
  }
  if (item) itemUpdated.emit({ ...item, ...patch });
}
