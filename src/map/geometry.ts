import type { Coordinate } from '../util/records';

export interface Camera extends Coordinate {
  zoom: number;
  /** Degrees clockwise from north. */
  heading: number;
}

export interface Size {
  width: number;
  height: number;
}

export interface Point {
  x: number;
  y: number;
}

/** The width of the whole world in points at zoom level 0. */
const WORLD_WIDTH = 512;

export const pointsAround = (zoom: number) => WORLD_WIDTH * 2 ** zoom;

// Positions are worked with as x and y in the square of the Mercator world, whose side is 1.

export const toX = (longitude: number) => longitude / 360 + 0.5;
export const toLongitude = (x: number) => (x - 0.5) * 360;

export function toY(latitude: number): number {
  const sine = Math.sin((latitude * Math.PI) / 180);
  return 0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI);
}
export function toLatitude(y: number): number {
  return (Math.atan(Math.sinh((0.5 - y) * 2 * Math.PI)) * 180) / Math.PI;
}

export const positionOf = ({ latitude, longitude }: Coordinate): Point => ({
  x: toX(longitude),
  y: toY(latitude),
});

/** What the screen shows of the world: a rectangle, turned with the map. */
export interface View {
  x: number;
  y: number;
  cosine: number;
  sine: number;
  halfWidth: number;
  halfHeight: number;
}

export function viewOf(camera: Camera, size: Size, margin = 0): View {
  const point = 1 / pointsAround(camera.zoom);
  const angle = (camera.heading * Math.PI) / 180;
  return {
    x: toX(camera.longitude),
    y: toY(camera.latitude),
    cosine: Math.cos(angle),
    sine: Math.sin(angle),
    halfWidth: (size.width / 2 + margin) * point,
    halfHeight: (size.height / 2 + margin) * point,
  };
}

export function isInView(view: View, x: number, y: number): boolean {
  const right = x - view.x;
  const down = y - view.y;
  return (
    Math.abs(right * view.cosine + down * view.sine) <= view.halfWidth &&
    Math.abs(down * view.cosine - right * view.sine) <= view.halfHeight
  );
}

/** The way from one heading to another, from -180 to 180 degrees. */
export const turnBetween = (from: number, to: number) => ((((to - from) % 360) + 540) % 360) - 180;

/** How far (points) a spot on the screen moves at most between two cameras of one zoom level. */
export function travelled(from: Camera, to: Camera, size: Size): number {
  const right = toX(to.longitude) - toX(from.longitude);
  const down = toY(to.latitude) - toY(from.latitude);
  const turn = (Math.abs(turnBetween(from.heading, to.heading)) * Math.PI) / 180;
  const corner = Math.hypot(size.width, size.height) / 2;
  return Math.hypot(right, down) * pointsAround(to.zoom) + turn * corner;
}

/** Where a position of the world lies on the screen, from its left top corner. */
export function toScreen(camera: Camera, size: Size, position: Point): Point {
  const { x, y, cosine, sine } = viewOf(camera, size);
  const around = pointsAround(camera.zoom);
  const right = (position.x - x) * around;
  const down = (position.y - y) * around;
  return {
    x: size.width / 2 + right * cosine + down * sine,
    y: size.height / 2 + down * cosine - right * sine,
  };
}

export function toWorld(camera: Camera, size: Size, point: Point): Point {
  const { x, y, cosine, sine } = viewOf(camera, size);
  const around = pointsAround(camera.zoom);
  const right = (point.x - size.width / 2) / around;
  const down = (point.y - size.height / 2) / around;
  return { x: x + right * cosine - down * sine, y: y + down * cosine + right * sine };
}

/** The camera that has a position of the world at this point of the screen. */
export function holding(camera: Camera, size: Size, position: Point, point: Point): Camera {
  const there = toWorld(camera, size, point);
  return {
    ...camera,
    longitude: toLongitude(toX(camera.longitude) + position.x - there.x),
    latitude: toLatitude(toY(camera.latitude) + position.y - there.y),
  };
}

/** An outline as the phone's map wants it: clockwise, ending where it begins. */
export function clockwiseRing(points: readonly Coordinate[]): Coordinate[] {
  const [first] = points;
  const last = points.at(-1);
  if (!first || !last) return [];
  const isClosed = first.latitude === last.latitude && first.longitude === last.longitude;
  const ring = isClosed ? [...points] : [...points, first];
  let area = 0;
  for (const [index, a] of ring.slice(0, -1).entries()) {
    const b = ring[index + 1]!;
    area += (b.longitude - a.longitude) * (b.latitude + a.latitude);
  }
  return area < 0 ? ring.map((_, index) => ring.at(-1 - index)!) : ring;
}

export function isInside(ring: readonly Point[], { x, y }: Point): boolean {
  let inside = false;
  ring.forEach((a, index) => {
    const b = ring.at(index - 1)!;
    if (a.y > y !== b.y > y && x < ((b.x - a.x) * (y - a.y)) / (b.y - a.y) + a.x) inside = !inside;
  });
  return inside;
}
