import type { Rating } from '../../src/util/records';
import type { StoredItem } from './items';
import type { StoredPlace } from './places';
import type { StoredRating } from './relations';
import { addRating } from './tally';
import type { World } from './world';

/** What a rating, photo or review is about. */
export type Subject = StoredPlace | StoredItem;

const oldScores = { recommend: 5, good: 4, deferred: 3, subpar: 2 };

function scoreOf({ mode, rating, ratingOld }: Rating): number {
  if (mode === 'star') return rating;
  return ratingOld === null ? 0 : oldScores[ratingOld];
}

/** Replaces a user's rating; null removes it. */
export function setRating(
  world: World,
  userEid: string,
  { eid, tally }: Subject,
  rating: StoredRating | null,
): void {
  const ratings = world.ratings.of(userEid);
  const previous = ratings.get(eid);
  if (previous !== undefined) addRating(tally, scoreOf(previous), -1);
  ratings.delete(eid); // inserted again below, so that the latest rating comes last
  if (rating === null) return;
  addRating(tally, scoreOf(rating), 1);
  ratings.set(eid, rating);
}
