import type { Rating } from './records';

/** Records come with an empty rating where nobody has rated. */
export function isRated(rating: Partial<Rating> | null | undefined): boolean {
  return rating?.mode === 'old' ? Boolean(rating.ratingOld) : (rating?.rating ?? 0) > 0;
}

/** An average with one decimal; two dashes while nobody has rated. */
export const formatScore = (score: number): string => (score > 0 ? score.toFixed(1) : '–\u2005–');
