/**
 * The positions of a sheet over a map, named from the map's point of view: "closed" covers the map, "open"
 * leaves it free except for the sheet's header. At "max" only the top edge of the sheet is visible, under
 * the cards of a selected pin.
 */
export type SnapPoint = 'closed' | 'halfOpen' | 'open' | 'max';

/** In points. */
export interface SheetMeasures {
  height: number;
  /** The height of the header, by which the sheet is dragged. */
  edgeHeight: number;
  /** The distance of each snap point from the highest position. */
  offsets: Record<SnapPoint, number>;
  /** How far a released drag continues: its velocity counts as this many more seconds of movement. */
  dragToss: number;
}

const FROM_TOP = ['closed', 'halfOpen', 'open', 'max'] as const;

/** The snap point for a sheet that was released on its way to `end`; of two equally near ones the upper. */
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
  // A user who pulls the sheet up from below the cards of a pin wants to see the list.
  return nearest === 'open' && isPinSelected ? 'halfOpen' : nearest;
}
