import type { UserRating } from '../util/records';
import { makeOptimisticValues } from './optimisticValues';

/** The stars that the viewer has just given; null where they were withdrawn. */
export const placeRatings = makeOptimisticValues<UserRating | null>();
export const itemRatings = makeOptimisticValues<UserRating | null>();
