import { isInView, pointsAround } from './geometry';
import type { View } from './geometry';
import type { PlaceColumns } from './PlaceColumns';

/** Buildings this close together (points) share a marker. */
const CELL = 48;
/** Marks this close together would cover each other. */
export const APART = 40;

interface Cell {
  buildings: number[];
  /** The middle of its buildings. */
  x: number;
  y: number;
  /** The cell whose marker it joins; itself when it has a marker of its own. */
  joins: number;
}

/** Half steps, so that a slow pinch does not sort all markers anew in each frame. */
export const clusterZoom = (zoom: number) => Math.floor(zoom * 2) / 2;

/**
 * Sorts the buildings in view into markers. The cells lie on the world, not on the screen, and a cell
 * looks only at its neighbours: so moving the map changes no marker. Selected buildings have a marker of
 * their own.
 */
export function clusterBuildings(
  { buildings }: PlaceColumns,
  view: View,
  zoom: number,
  selected: readonly number[],
): number[][] {
  const around = pointsAround(clusterZoom(zoom));
  const cellsAround = around / CELL;
  const columns = Math.ceil(cellsAround) + 1;
  const cells = new Map<number, Cell>();

  buildings.forEach(({ x, y }, building) => {
    if (!isInView(view, x, y) || selected.includes(building)) return;
    const key = Math.floor(y * cellsAround) * columns + Math.floor(x * cellsAround);
    const cell = cells.get(key);
    if (cell) cell.buildings.push(building);
    else cells.set(key, { buildings: [building], x: 0, y: 0, joins: key });
  });

  for (const cell of cells.values()) {
    for (const building of cell.buildings) {
      cell.x += buildings[building]!.x / cell.buildings.length;
      cell.y += buildings[building]!.y / cell.buildings.length;
    }
  }
  joinNeighbours(cells, columns, (APART / around) ** 2);

  // A marker begins with the buildings of its own cell, wherever the screen cuts off those that join.
  const markers = new Map<number, number[]>();
  for (const [key, cell] of cells) if (cell.joins === key) markers.set(key, [...cell.buildings]);
  for (const [key, cell] of cells) {
    if (cell.joins === key) continue;
    let target = cell.joins;
    while (cells.get(target)!.joins !== target) target = cells.get(target)!.joins;
    markers.get(target)!.push(...cell.buildings);
  }
  return selected.length > 0 ? [...markers.values(), [...selected]] : [...markers.values()];
}

/** Lets each cell join the fullest neighbour whose marker would cover its own. */
function joinNeighbours(cells: Map<number, Cell>, columns: number, nearSquared: number) {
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
        const isNear = (neighbour.x - cell.x) ** 2 + (neighbour.y - cell.y) ** 2 < nearSquared;
        if (isNear && isFuller(neighbour, neighbourKey, best, cell.joins)) {
          best = neighbour;
          cell.joins = neighbourKey;
        }
      }
    }
  }
}
