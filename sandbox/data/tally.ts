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

/** What earlier guests gave: most like the place, some places less than others. */
export function createTally(random: Random, ratings: number): Tally {
  const tally = { recommendCount: 0, goodCount: 0, averageCount: 0, subparCount: 0, sum: 0 };
  const usual = 2.6 + random.next() * 2.2;
  for (let index = 0; index < ratings; index += 1) {
    const rating = Math.round((usual + (random.next() - 0.5) * 2.4) * 2) / 2;
    addRating(tally, Math.min(5, Math.max(1, rating)), 1);
  }
  return tally;
}
