import { greens, hasCoast, lands, rivers, towns } from './landscape';
import type { Area, River } from './landscape';
import { isInside } from './geometry';
import type { Point } from './geometry';

// The preview's fictional city. Streets, blocks and buildings are computed from the position alone, so they exist
// everywhere on earth, and the sandbox's restaurants are in houses that the map draws. Streets follow the lines of a
// distorted grid, to look like those of an old town.

/** The width of a block of houses, as a fraction of the world's width: 120 m in Seoul. */
export const BLOCK = 2 ** -18;

/** A pseudo-random number from 0 to 1, which is always the same for the same arguments. */
export function chance(a: number, b: number, seed = 0): number {
  let hash = Math.imul(a, 374_761_393) ^ Math.imul(b, 668_265_263) ^ Math.imul(seed, 974_634_777);
  hash = Math.imul(hash ^ (hash >>> 13), 1_274_126_177);
  hash = Math.imul(hash ^ (hash >>> 16), 2_246_822_519);
  return ((hash ^ (hash >>> 15)) >>> 0) / 2 ** 32;
}

export type StreetKind = 'avenue' | 'road' | 'street' | 'alley';

/** The kind of street along a line of the grid. */
export function streetKind(line: number): StreetKind {
  if (line % 16 === 0) return 'avenue';
  if (line % 4 === 0) return 'road';
  return line % 2 === 0 ? 'street' : 'alley';
}

/** Where two lines of the grid cross, in blocks. Main roads are smooth, alleys are irregular. */
export function crossing(column: number, row: number): Point {
  const bendX = 6 * Math.sin(row * 0.045 + 0.7) + 1.5 * Math.sin(row * 0.11 + column * 0.03);
  const bendY = 6 * Math.sin(column * 0.045 + 2) + 1.5 * Math.sin(column * 0.12 - row * 0.03);
  const shift = (line: number, seed: number) =>
    line % 4 === 0 ? 0 : (chance(column, row, seed) - 0.5) * 0.24;
  return { x: column + bendX + shift(column, 1), y: row - bendY + shift(row, 2) };
}

/** Converts a position in blocks to the column and row in the distorted grid. */
export function gridPosition({ x, y }: Point): Point {
  let [column, row] = [x, y];
  for (let step = 0; step < 12; step += 1) {
    const crossingPoint = crossing(Math.round(column), Math.round(row));
    const [offX, offY] = [crossingPoint.x - Math.round(column), crossingPoint.y - Math.round(row)];
    [column, row] = [x - offX, y - offY];
  }
  return { x: column, y: row };
}

/** The river or stream at a position of the world, and the direction in which it flows there. */
export function riverAt({ x, y }: Point): { river: River; flow: Point } | null {
  for (const river of rivers) {
    const { course, width, area } = river;
    if (x < area.left || x > area.right || y < area.top || y > area.bottom) continue;
    for (let index = 1; index < course.length; index += 1) {
      const [a, b] = [course[index - 1]!, course[index]!];
      const flow = { x: b.x - a.x, y: b.y - a.y };
      const length = Math.hypot(flow.x, flow.y);
      if (Math.hypot(x - a.x, y - a.y) > length + width) continue;
      const along = ((x - a.x) * flow.x + (y - a.y) * flow.y) / length ** 2;
      const fraction = Math.min(1, Math.max(0, along));
      const distance = Math.hypot(a.x + flow.x * fraction - x, a.y + flow.y * fraction - y);
      if (distance < width / 2) return { river, flow: { x: flow.x / length, y: flow.y / length } };
    }
  }
  return null;
}

export const isInPark = (position: Point) => greens.some(green => isInGreen(green, position));

export const isAtSea = (position: Point) =>
  hasCoast(position) && !lands.some(land => isInside(land, position));

export const isInTown = ({ x, y }: Point) =>
  towns.some(({ middle, radius }) => Math.hypot(x - middle.x, y - middle.y) < radius);

/** Where houses and streets can be. */
export const isBuildable = (position: Point) =>
  !riverAt(position) && !isInPark(position) && !isAtSea(position);

/** The distance from the centre of an area to its edge in a direction. */
export const reachOf = ({ radius, middle }: Omit<Area, 'name'>, angle: number) => {
  const turn = middle.x * 1e5;
  return radius * (1 + 0.16 * Math.sin(2 * angle + turn) + 0.09 * Math.sin(5 * angle - turn));
};

function isInGreen(green: Area, { x, y }: Point): boolean {
  const [right, down] = [x - green.middle.x, y - green.middle.y];
  const distance = Math.hypot(right, down);
  return distance < green.radius * 1.25 && distance < reachOf(green, Math.atan2(down, right));
}

type Corners = [Point, Point, Point, Point];

/** The corners of a block, clockwise from its top left one. */
export const blockCorners = (column: number, row: number): Corners => [
  crossing(column, row),
  crossing(column + 1, row),
  crossing(column + 1, row + 1),
  crossing(column, row + 1),
];

const freeBlocks = new Map<string, boolean>();

/** Whether no corner of a block is in a river, a park or the sea. */
export function isFreeBlock(column: number, row: number): boolean {
  const key = `${column} ${row}`;
  let isFree = freeBlocks.get(key);
  if (isFree === undefined) {
    isFree = blockCorners(column, row).every(({ x, y }) =>
      isBuildable({ x: x * BLOCK, y: y * BLOCK }),
    );
    freeBlocks.set(key, isFree);
  }
  return isFree;
}

/** The houses of a block, as their corners in blocks. A few blocks are small parks instead. */
export function housesOf(column: number, row: number): Corners[] {
  if (isPocketPark(column, row)) return [];
  const [topLeft, topRight, bottomRight, bottomLeft] = blockCorners(column, row);
  const inBlock = (right: number, down: number): Point => {
    const mix = (axis: 'x' | 'y') =>
      (topLeft[axis] * (1 - right) + topRight[axis] * right) * (1 - down) +
      (bottomLeft[axis] * (1 - right) + bottomRight[axis] * right) * down;
    return { x: mix('x'), y: mix('y') };
  };
  // Houses have a distance from the streets on all sides.
  const [left, top] = [verge(column), verge(row)];
  const [width, height] = [1 - verge(column + 1) - left, 1 - verge(row + 1) - top];
  const lines = chance(column, row, 3) < 0.4 ? 3 : 4;
  const houses: Corners[] = [];
  for (let line = 0; line < lines; line += 1) {
    const count = 3 + Math.floor(chance(column, row, 10 + line) * 3);
    for (let house = 0; house < count; house += 1) {
      const seed = 100 + line * 10 + house;
      if (chance(column, row, seed) < 0.08) continue;
      const gap = 0.01 + chance(column, row, seed + 50) * 0.014;
      const yard = chance(column, row, seed + 100) * 0.05;
      const [x0, x1] = [left + (width * house) / count, left + (width * (house + 1)) / count];
      const [y0, y1] = [top + (height * line) / lines, top + (height * (line + 1)) / lines];
      const [front, back] = [y0 + gap, y1 - gap - yard];
      houses.push([
        inBlock(x0 + gap, front),
        inBlock(x1 - gap, front),
        inBlock(x1 - gap, back),
        inBlock(x0 + gap, back),
      ]);
    }
  }
  return houses;
}

export const isPocketPark = (column: number, row: number) => chance(column, row, 4) < 0.025;

const verges: Record<StreetKind, number> = { avenue: 0.17, road: 0.12, street: 0.07, alley: 0.04 };
const verge = (line: number) => verges[streetKind(line)];
