/** The space between two cells of a photo box (points). */
export const photosBoxGap = 4;

const square = (side: number) => ({ width: side, height: side });

/**
 * The sizes of the cells in boxes for one to five photos, for the given width. Each cell has a border of
 * one physical pixel on every side.
 */
export function photosBoxSizes(width: number, pixel: number) {
  const half = (width - photosBoxGap - 4 * pixel) / 2;
  const third = (width - 2 * photosBoxGap - 6 * pixel) / 3;
  return {
    one: square(width - 2 * pixel),
    two: square(half),
    /** As high as two of the other cells with the gap between them. */
    three_first: square(2 * third + photosBoxGap + 2 * pixel),
    three_rest: square(third),
    four: square(half),
    five_first: square(half),
    five_rest: square(third),
  };
}
