import type { RatingBands } from '../../src/util/records';
import type { Random } from './random';

/** The sum and distribution of all ratings of a place or item, including those without a stored user. */
export type Tally = RatingBands & { sum: number };

function band(rating: number): keyof RatingBands {
  if (rating >= 4.5) return 'recommendCount';
  if (rating >= 3.5) return 'goodCount';
  return rating >= 2.5 ? 'averageCount' : 'subparCount';
}

export function count(tally: Tally): number {
  return tally.recommendCount + tally.goodCount + tally.averageCount + tally.subparCount;
}

/** Adds a rating with the weight 1, and removes it with -1. */
export function addRating(tally: Tally, rating: number, weight: 1 | -1): void {
  tally[band(rating)] += weight;
  tally.sum += rating * weight;
}

/** The average rating; 0 without ratings. */
export function score(tally: Tally): number {
  const ratings = count(tally);
  return ratings === 0 ? 0 : tally.sum / ratings;
}

/** Typical sets of ratings, from a place that everyone loves to one that divides opinions. */
const ratingSets = [
  [5, 5, 5, 4.5, 4.5, 4.5, 4, 4],
  [5, 4.5, 4.5, 4, 4, 4, 3.5, 3.5, 3],
  [4.5, 4, 4, 3.5, 3.5, 3, 3, 2.5, 2],
  [5, 4, 3.5, 3, 3, 2.5, 2, 1.5, 1],
];

/** With this many ratings or more, a place gets one of the two best sets. */
const MANY = 150;

/** Generates this many ratings without a stored user. */
export function createTally(random: Random, ratings: number): Tally {
  const tally = { recommendCount: 0, goodCount: 0, averageCount: 0, subparCount: 0, sum: 0 };
  const ratingSet = random.pick(ratings < MANY ? ratingSets : ratingSets.slice(0, 2));
  for (let index = 0; index < ratings; index += 1) addRating(tally, random.pick(ratingSet), 1);
  return tally;
}
