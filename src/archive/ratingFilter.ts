import { verdicts } from '../ui/ratings/verdicts';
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
export const VERDICTS: readonly Chip[] = [
  { value: 'recommend', label: verdicts.recommend.word },
  { value: 'good', label: verdicts.good.word },
  { value: 'deferred', label: verdicts.deferred.word },
  { value: 'subpar', label: verdicts.subpar.word },
];

const allOff = (chips: readonly Chip[]) =>
  Object.fromEntries(chips.map(({ value }) => [value, false]));

/** Lets every rating through. */
export const ANY_RATING = { ...allOff(STARS), ...allOff(VERDICTS) } as RatingFilterFlags;

/** Turns one rating on or off. Stars and the older verdicts are never looked for together. */
export function toggleRating(ratings: RatingFilterFlags, rating: Rating): RatingFilterFlags {
  const others = rating in verdicts ? STARS : VERDICTS;
  return { ...ratings, ...allOff(others), [rating]: !ratings[rating] };
}
