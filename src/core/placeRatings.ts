import type { UserRating } from '../util/records';
import { makeChoices } from './choices';

/** The stars that the viewer has just given to places; null where they were withdrawn. */
export const placeRatings = makeChoices<UserRating | null>();
