import {
  BLOCK,
  blockCorners,
  crossing,
  housesOf,
  isAtSea,
  isFreeBlock,
  isInPark,
  isInTown,
  isPocketPark,
  riverAt,
  streetKind,
} from '../basemap';
import type { StreetKind } from '../basemap';
import type { Point } from '../geometry';
import { metres } from '../landscape';

type Paths<Kind extends string> = Record<Kind, Path2D>;

/** A square of the city as paths, which are created once and drawn in every frame: in blocks, relative to `origin`. */
export interface Cell {
  /** A position in the world. */
  origin: Point;
  streets: Paths<StreetKind | 'bridge'>;
  parks: Path2D;
  houses: () => Path2D;
}

const toWorldPosition = ({ x, y }: Point): Point => ({ x: x * BLOCK, y: y * BLOCK });

/** Avenues cross every river, roads only narrow ones. A street that runs along a river in the water is no bridge. */
function hasBridge(kind: StreetKind, water: Water, from: Point, to: Point): boolean {
  const { river, flow } = water;
  if (kind === 'street' || kind === 'alley') return false;
  if (river.width < metres(60)) return true;
  if (kind === 'road' && river.width > metres(200)) return false;
  const length = Math.hypot(to.x - from.x, to.y - from.y);
  const along = ((to.x - from.x) * flow.x + (to.y - from.y) * flow.y) / length;
  return Math.abs(along) < Math.SQRT1_2;
}
type Water = NonNullable<ReturnType<typeof riverAt>>;

/** Creates a cell with `size` lines in each direction, of which only every `step`th is drawn. */
function makeCell(firstColumn: number, firstRow: number, size: number, step: number): Cell {
  const origin = { x: firstColumn, y: firstRow };
  const streets = {
    avenue: new Path2D(),
    road: new Path2D(),
    street: new Path2D(),
    alley: new Path2D(),
    bridge: new Path2D(),
  };
  const isFar = step > 1;
  // When zoomed out, a main road can still bend at every fourth block.
  const segment = isFar ? 4 : 1;

  /** Adds one line of the grid to the cell, except where it is in water or in a park. */
  function drawStreet(kind: StreetKind, pointAt: (at: number) => Point) {
    let isJoined = false;
    for (let at = 0; at < size; at += segment) {
      const [from, to] = [pointAt(at), pointAt(at + segment)];
      const middle = toWorldPosition({ x: (from.x + to.x) / 2, y: (from.y + to.y) / 2 });
      const water = riverAt(middle);
      const isHidden = isInPark(middle) || isAtSea(middle) || (isFar && !isInTown(middle));
      if (isHidden || (water && !hasBridge(kind, water, from, to))) {
        isJoined = false;
        continue;
      }
      const path = streets[water ? 'bridge' : kind];
      if (water || !isJoined) path.moveTo(from.x - origin.x, from.y - origin.y);
      path.lineTo(to.x - origin.x, to.y - origin.y);
      isJoined = !water;
    }
  }
  for (let line = 0; line < size; line += step) {
    const [column, row] = [firstColumn + line, firstRow + line];
    drawStreet(streetKind(column), at => crossing(column, firstRow + at));
    drawStreet(streetKind(row), at => crossing(firstColumn + at, row));
  }

  const parks = new Path2D();
  let houses: Path2D | null = null;
  const blocks = isFar
    ? []
    : Array.from({ length: size ** 2 }, (_, index) => ({
        column: firstColumn + (index % size),
        row: firstRow + Math.floor(index / size),
      }));
  for (const { column, row } of blocks) {
    if (isPocketPark(column, row) && isFreeBlock(column, row)) {
      addRing(parks, blockCorners(column, row), origin);
    }
  }
  return {
    origin: toWorldPosition(origin),
    streets,
    parks,
    houses() {
      if (houses) return houses;
      houses = new Path2D();
      for (const { column, row } of blocks) {
        if (!isFreeBlock(column, row)) continue;
        for (const house of housesOf(column, row)) addRing(houses, house, origin);
      }
      return houses;
    },
  };
}

function addRing(path: Path2D, corners: readonly Point[], origin: Point): void {
  corners.forEach(({ x, y }, index) => {
    if (index === 0) path.moveTo(x - origin.x, y - origin.y);
    else path.lineTo(x - origin.x, y - origin.y);
  });
  path.closePath();
}

/** How far the lines of the distorted grid are from their regular positions, at most (blocks). */
const MAX_SHIFT = 8;
const MAX_CELLS = 1500;
const cells = new Map<string, Cell>();

/** The cells that can be visible in a part of the world. `size` is smaller when there is more to draw in each. */
export function* cellsIn(middle: Point, radius: number, size: 4 | 16 | 64): Generator<Cell> {
  const first = (at: number) => Math.floor((at - radius) / BLOCK / size - MAX_SHIFT / size);
  const last = (at: number) => Math.floor((at + radius) / BLOCK / size + MAX_SHIFT / size);
  if (cells.size > MAX_CELLS) cells.clear();
  for (let row = first(middle.y); row <= last(middle.y); row += 1) {
    for (let column = first(middle.x); column <= last(middle.x); column += 1) {
      const corner = crossing((column + 0.5) * size, (row + 0.5) * size);
      const distance = size * 0.75 * BLOCK + radius;
      if (Math.hypot(corner.x * BLOCK - middle.x, corner.y * BLOCK - middle.y) > distance) continue;
      const key = `${size} ${column} ${row}`;
      const cell =
        cells.get(key) ?? makeCell(column * size, row * size, size, size === 64 ? 16 : 1);
      cells.set(key, cell);
      yield cell;
    }
  }
}
