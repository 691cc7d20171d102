import { nodeIndex } from '../../core/nodeIndex';
import type { OriginRectangle } from './SlidePhoto';

/** A cell of a `PhotosBox`, including its hairline border. */
export interface PhotosBoxCell {
  left: number;
  top: number;
  side: number;
  corners: Corner[];
}
type Corner = 'topLeft' | 'topRight' | 'bottomLeft' | 'bottomRight';

function cell(side: number, left: number, top: number, ...corners: Corner[]): PhotosBoxCell {
  return { left, top, side, corners };
}

/** The cells for the photos of a post. Only the first five photos have one. */
export function photosBoxCells(photosCount: number): PhotosBoxCell[] {
  const { photosBoxSizes, photosBoxGap: gap, pixelWidth } = nodeIndex.device.state;
  const outer = (name: keyof typeof photosBoxSizes) => photosBoxSizes[name].width + 2 * pixelWidth;

  if (photosCount === 0) return [];
  if (photosCount === 1) {
    return [cell(outer('one'), 0, 0, 'topLeft', 'topRight', 'bottomLeft', 'bottomRight')];
  }
  if (photosCount === 2) {
    const side = outer('two');
    return [
      cell(side, 0, 0, 'topLeft', 'bottomLeft'),
      cell(side, side + gap, 0, 'topRight', 'bottomRight'),
    ];
  }
  if (photosCount === 3) {
    const first = outer('three_first');
    const side = outer('three_rest');
    return [
      cell(first, 0, 0, 'topLeft', 'bottomLeft'),
      cell(side, first + gap, 0, 'topRight'),
      cell(side, first + gap, side + gap, 'bottomRight'),
    ];
  }
  if (photosCount === 4) {
    const side = outer('four');
    return [
      cell(side, 0, 0, 'topLeft'),
      cell(side, side + gap, 0, 'topRight'),
      cell(side, 0, side + gap, 'bottomLeft'),
      cell(side, side + gap, side + gap, 'bottomRight'),
    ];
  }
  const first = outer('five_first');
  const side = outer('five_rest');
  return [
    cell(first, 0, 0, 'topLeft'),
    cell(first, first + gap, 0, 'topRight'),
    cell(side, 0, first + gap, 'bottomLeft'),
    cell(side, side + gap, first + gap),
    cell(side, 2 * (side + gap), first + gap, 'bottomRight'),
  ];
}

/** The position of a photo in the window, if `corner` is the top left corner of its box. */
export function photoInBox(
  corner: { x: number; y: number },
  photosCount: number,
  index: number,
): OriginRectangle {
  const cells = photosBoxCells(photosCount);
  const { left, top, side } = cells[index] ?? cells.at(-1)!;
  const border = nodeIndex.device.state.pixelWidth;
  const inner = side - 2 * border;
  return {
    x: corner.x + left + border,
    y: corner.y + top + border,
    width: inner,
    height: inner,
  };
}
