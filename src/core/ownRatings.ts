import type { UserRating } from '../util/records';
import { makeChoices } from './choices';

/** The stars that the viewer has just given; null where they were withdrawn. */
export const placeRatings = makeChoices<UserRating | null>();
export const itemRatings = makeChoices<UserRating | null>();
