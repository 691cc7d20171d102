import type { Rating } from './records';

/** Records come with an empty rating where nobody has rated. */
export function isRated(rating: Partial<Rating> | null | undefined): boolean {
  return rating?.mode === 'old' ? Boolean(rating.ratingOld) : (rating?.rating ?? 0) > 0;
}
