import type { UserRating } from '../util/records';
import { makeOptimisticValues } from './optimisticValues';

/** The viewer's latest ratings while they are being sent; null for a rating that is being removed. */
export const placeRatings = makeOptimisticValues<UserRating | null>();
export const itemRatings = makeOptimisticValues<UserRating | null>();
