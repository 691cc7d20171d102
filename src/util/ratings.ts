import type { Rating } from './records';

/** Whether a rating exists: records without one contain an empty rating. */
export function isRated(rating: Partial<Rating> | null | undefined): boolean {
  return rating?.mode === 'old' ? Boolean(rating.ratingOld) : (rating?.rating ?? 0) > 0;
}

/** An average with one decimal, or two dashes without ratings. */
export const formatScore = (score: number): string => (score > 0 ? score.toFixed(1) : '–\u2005–');
