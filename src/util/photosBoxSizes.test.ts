/*
 * Checks that cells, gaps and borders together add up to the given width.
 */
import { photosBoxSizes } from './photosBoxSizes';

test('photo boxes fill the width of the page', () => {
  const sizes = photosBoxSizes(328, 0.5);
  const side = (name: keyof typeof sizes) => sizes[name].width;
  // Two cells: (328 - 4 - 4 × 0.5) / 2 = 161.
  expect([side('one'), side('two')]).toEqual([327, 161]);
  expect(side('three_first') + 4 + side('three_rest') + 4 * 0.5).toBeCloseTo(328);
  expect(side('three_first')).toBeCloseTo(2 * side('three_rest') + 4 + 2 * 0.5);
  expect(side('five_rest')).toBeCloseTo(317 / 3);
});
