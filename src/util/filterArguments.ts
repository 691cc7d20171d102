import type { CostRating } from './apiTypes';

const ratingArguments = {
  five: 5,
  fourAndHalf: 4.5,
  four: 4,
  threeAndHalf: 3.5,
  three: 3,
  twoAndHalf: 2.5,
  two: 2,
  oneAndHalf: 1.5,
  one: 1,
  recommend: 'recommend',
  good: 'good',
  deferred: 'deferred',
  subpar: 'subpar',
} as const;

export type RatingFilterFlags = Record<keyof typeof ratingArguments, boolean>;

/** The selected ratings as arguments of archive queries; an empty list if none is selected. */
export function ratingsToArguments(flags: RatingFilterFlags): (number | string)[] {
  return Object.entries(ratingArguments)
    .filter(([name]) => flags[name as keyof RatingFilterFlags])
    .map(([, argument]) => argument);
}

const costRatings: CostRating[] = ['cheap', 'decent', 'formal', 'lavish'];

export type CostFilterFlags = Record<CostRating, boolean>;

/** The selected price levels as an argument of searches; null if none is selected, which filters nothing. */
export function costRatingsToArguments(flags: CostFilterFlags): CostRating[] | null {
  const selected = costRatings.filter(name => flags[name]);
  return selected.length > 0 ? selected : null;
}
