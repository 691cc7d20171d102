import { itemUpdated, placeUpdated } from '../core/appEvents';
import { nodeIndex } from '../core/nodeIndex';
import type { PostPageRecord, PostRecord, UserPin, UserRating } from '../util/records';
import type { PostRating } from './review';

/** The author's new rating of the place or item; empty if none was given. */
function ratingPatch(rating: PostRating): { userRating?: UserRating | null } {
  if (rating === 0) return {};
  if (rating === 'not_rated') return { userRating: null };
  return { userRating: { mode: 'star', rating, ratingOld: null, ratedAt: new Date() } };
}

/** The server sends the pin of a reviewed place without its rating, which the list of pinned places shows. */
function withRating(pin: UserPin, { userRating }: ReturnType<typeof ratingPatch>): UserPin {
  return userRating === null ? { ...pin, mode: 'star', rating: 0 } : { ...pin, ...userRating };
}

/** 1 if this is the author's first rating of the place or item, as reported by the server. */
const isFirst = (subject: { eid: string; newlyRated?: boolean | null } | null): number =>
  subject?.newlyRated === true ? 1 : 0;

/** Emits what a review has changed about its place or item, and updates its author's counts. */
export function emitReviewUpdates(
  { mode, place, item }: PostRecord | PostPageRecord,
  rating: PostRating,
): void {
  const { login } = nodeIndex;
  const { user } = login.state;
  if (!user) return;
  login.updateUser({
    placeRatingsCount: user.placeRatingsCount + isFirst(place),
    itemRatingsCount: user.itemRatingsCount + isFirst(item),
  });
  // A review from before there were stars sends back the number that it came with, which nobody has chosen.
  const patch = mode === 'old' ? {} : ratingPatch(rating);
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
