import type { RatingBands } from '../../src/util/records';
import type { Random } from './random';

/** All ratings of a place or item added up, those of unnamed guests included. */
export type Tally = RatingBands & { sum: number };

function band(rating: number): keyof RatingBands {
  if (rating >= 4.5) return 'recommendCount';
  if (rating >= 3.5) return 'goodCount';
  return rating >= 2.5 ? 'averageCount' : 'subparCount';
}

export function count(tally: Tally): number {
  return tally.recommendCount + tally.goodCount + tally.averageCount + tally.subparCount;
}

/** `weight` 1 adds a rating, -1 takes it back. */
export function addRating(tally: Tally, rating: number, weight: 1 | -1): void {
  tally[band(rating)] += weight;
  tally.sum += rating * weight;
}

/** The average; 0 without ratings. */
export function score(tally: Tally): number {
  const ratings = count(tally);
  return ratings === 0 ? 0 : tally.sum / ratings;
}

/** How people rate a house that everyone loves, a good one, and one that divides them. */
const tastes = [
  [5, 5, 5, 4.5, 4.5, 4.5, 4, 4],
  [5, 4.5, 4.5, 4, 4, 4, 3.5, 3.5, 3],
  [4.5, 4, 4, 3.5, 3.5, 3, 3, 2.5, 2],
  [5, 4, 3.5, 3, 3, 2.5, 2, 1.5, 1],
];

/** A house with so many ratings would not have them if it divided people. */
const MANY = 150;

/** What earlier guests gave. */
export function createTally(random: Random, ratings: number): Tally {
  const tally = { recommendCount: 0, goodCount: 0, averageCount: 0, subparCount: 0, sum: 0 };
  const taste = random.pick(ratings < MANY ? tastes : tastes.slice(0, 2));
  for (let index = 0; index < ratings; index += 1) addRating(tally, random.pick(taste), 1);
  return tally;
}
