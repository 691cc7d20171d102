import { ANY_RATING, toggleRating } from './ratingFilter';
import type { Rating } from './ratingFilter';

const on = (...ratings: Rating[]) => ({
  ...ANY_RATING,
  ...Object.fromEntries(ratings.map(rating => [rating, true])),
});

test.each<[before: Rating[], pressed: Rating, after: Rating[]]>([
  [[], 'five', ['five']],
  [['five'], 'fourAndHalf', ['five', 'fourAndHalf']],
  [['five', 'fourAndHalf'], 'five', ['fourAndHalf']],
  [['five', 'one'], 'recommend', ['recommend']],
  [['recommend'], 'subpar', ['recommend', 'subpar']],
  [['recommend', 'subpar'], 'recommend', ['subpar']],
  [['good', 'deferred'], 'three', ['three']],
])('with %j selected, pressing %s results in %j', (before, pressed, after) => {
  expect(toggleRating(on(...before), pressed)).toEqual(on(...after));
});
