import { oldRatingLabels } from '../ui/ratings/oldRatingLabels';
import type { RatingFilterFlags } from '../util/filterArguments';

export type Rating = keyof RatingFilterFlags;
type Chip = { value: Rating; label: string };

export const STARS: readonly Chip[] = [
  { value: 'five', label: '5.0' },
  { value: 'fourAndHalf', label: '4.5' },
  { value: 'four', label: '4.0' },
  { value: 'threeAndHalf', label: '3.5' },
  { value: 'three', label: '3.0' },
  { value: 'twoAndHalf', label: '2.5' },
  { value: 'two', label: '2.0' },
  { value: 'oneAndHalf', label: '1.5' },
  { value: 'one', label: '1.0' },
];
export const OLD_RATINGS: readonly Chip[] = [
  { value: 'recommend', label: oldRatingLabels.recommend.word },
  { value: 'good', label: oldRatingLabels.good.word },
  { value: 'deferred', label: oldRatingLabels.deferred.word },
  { value: 'subpar', label: oldRatingLabels.subpar.word },
];

const allOff = (chips: readonly Chip[]) =>
  Object.fromEntries(chips.map(({ value }) => [value, false]));

/** No rating is selected, so all are shown. */
export const ANY_RATING = { ...allOff(STARS), ...allOff(OLD_RATINGS) } as RatingFilterFlags;

/** Toggles a rating. Stars and old ratings cannot be combined. */
export function toggleRating(ratings: RatingFilterFlags, rating: Rating): RatingFilterFlags {
  const others = rating in oldRatingLabels ? STARS : OLD_RATINGS;
  return { ...ratings, ...allOff(others), [rating]: !ratings[rating] };
}
