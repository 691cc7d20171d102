/**
 * Where a sheet over a map rests, named from the map's side: "closed" covers the map, "open" leaves it
 * free but for the sheet's header. At "max" only a rim of the sheet shows, under the cards of a pin.
 */
export type SnapPoint = 'closed' | 'halfOpen' | 'open' | 'max';

/** In points. */
export interface SheetMeasures {
  height: number;
  /** The sheet's header, by which it is dragged. */
  edgeHeight: number;
  /** How far the sheet lies below its highest place. */
  offsets: Record<SnapPoint, number>;
  /** The speed of a released drag counts as so many further seconds of it. */
  dragToss: number;
}

const FROM_TOP = ['closed', 'halfOpen', 'open', 'max'] as const;

/** Where a sheet goes that was released on its way to `end`. Halfway between two, the upper one wins. */
export function nearestSnapPoint(
  offsets: SheetMeasures['offsets'],
  end: number,
  isPinSelected: boolean,
): SnapPoint {
  'worklet';
  let nearest: SnapPoint = 'closed';
  for (const point of FROM_TOP) {
    if (Math.abs(offsets[point] - end) < Math.abs(offsets[nearest] - end)) nearest = point;
  }
  // Whoever pulls the sheet up from under a pin's cards wants to see the list.
  return nearest === 'open' && isPinSelected ? 'halfOpen' : nearest;
}
