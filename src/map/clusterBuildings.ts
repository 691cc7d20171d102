import { isInView, worldWidth } from './geometry';
import type { View } from './geometry';
import type { PlaceColumns } from './PlaceColumns';

/** The size of a cell, whose buildings share a marker (points). */
const CELL_SIZE = 48;
/** Markers that are closer together would cover each other (points). */
export const MIN_MARKER_DISTANCE = 40;

interface Cell {
  buildings: number[];
  /** The centre of its buildings. */
  x: number;
  y: number;
  /** The key of the cell that it is merged into; its own key if it has a marker of its own. */
  parent: number;
}

/** Rounds to half zoom levels, so that a slow pinch does not compute new clusters in every frame. */
export const clusterZoom = (zoom: number) => Math.floor(zoom * 2) / 2;

/**
 * Groups the buildings in view into markers. The cells have fixed positions in the world, not on the screen, and are
 * only merged with their neighbours, so moving the map changes no marker. Selected buildings share a marker of their
 * own.
 */
export function clusterBuildings(
  { buildings }: PlaceColumns,
  view: View,
  zoom: number,
  selected: readonly number[],
): number[][] {
  const width = worldWidth(clusterZoom(zoom));
  const cellsAcross = width / CELL_SIZE;
  const columns = Math.ceil(cellsAcross) + 1;
  const cells = new Map<number, Cell>();

  buildings.forEach(({ x, y }, building) => {
    if (!isInView(view, x, y) || selected.includes(building)) return;
    const key = Math.floor(y * cellsAcross) * columns + Math.floor(x * cellsAcross);
    const cell = cells.get(key);
    if (cell) cell.buildings.push(building);
    else cells.set(key, { buildings: [building], x: 0, y: 0, parent: key });
  });

  for (const cell of cells.values()) {
    for (const building of cell.buildings) {
      cell.x += buildings[building]!.x / cell.buildings.length;
      cell.y += buildings[building]!.y / cell.buildings.length;
    }
  }
  mergeNeighbours(cells, columns, (MIN_MARKER_DISTANCE / width) ** 2);

  // The buildings of a marker's own cell come first, because merged cells can be cut off by the edge of the screen.
  const markers = new Map<number, number[]>();
  for (const [key, cell] of cells) if (cell.parent === key) markers.set(key, [...cell.buildings]);
  for (const [key, cell] of cells) {
    if (cell.parent === key) continue;
    let target = cell.parent;
    while (cells.get(target)!.parent !== target) target = cells.get(target)!.parent;
    markers.get(target)!.push(...cell.buildings);
  }
  return selected.length > 0 ? [...markers.values(), [...selected]] : [...markers.values()];
}

/** Merges each cell into the fullest neighbour whose marker would cover its own. */
function mergeNeighbours(cells: Map<number, Cell>, columns: number, maxSquaredDistance: number) {
  const isFuller = (a: Cell, aKey: number, b: Cell, bKey: number) =>
    a.buildings.length === b.buildings.length
      ? aKey < bKey
      : a.buildings.length > b.buildings.length;

  for (const [key, cell] of cells) {
    let best = cell;
    for (const down of [-1, 0, 1]) {
      for (const right of [-1, 0, 1]) {
        const neighbourKey = key + down * columns + right;
        const neighbour = cells.get(neighbourKey);
        if (!neighbour || neighbour === cell) continue;
        const isNear =
          (neighbour.x - cell.x) ** 2 + (neighbour.y - cell.y) ** 2 < maxSquaredDistance;
        if (isNear && isFuller(neighbour, neighbourKey, best, cell.parent)) {
          best = neighbour;
          cell.parent = neighbourKey;
        }
      }
    }
  }
}
