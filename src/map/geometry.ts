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

/** The width of the whole world at zoom level 0 (points). */
const WORLD_WIDTH = 512;

export const worldWidth = (zoom: number) => WORLD_WIDTH * 2 ** zoom;

// Positions in the world are x and y in the Mercator projection, from 0 to 1.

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

/** The part of the world on the screen: a rectangle that is rotated with the map. */
export interface View {
  x: number;
  y: number;
  cosine: number;
  sine: number;
  halfWidth: number;
  halfHeight: number;
}

export function viewOf(camera: Camera, size: Size, margin = 0): View {
  const point = 1 / worldWidth(camera.zoom);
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

/** The shorter rotation from one heading to another, from -180 to 180 degrees. */
export const rotationBetween = (from: number, to: number) =>
  ((((to - from) % 360) + 540) % 360) - 180;

/** The longest distance that a point on the screen moves between two cameras of the same zoom level (points). */
export function screenDistance(from: Camera, to: Camera, size: Size): number {
  const right = toX(to.longitude) - toX(from.longitude);
  const down = toY(to.latitude) - toY(from.latitude);
  const rotation = (Math.abs(rotationBetween(from.heading, to.heading)) * Math.PI) / 180;
  const radius = Math.hypot(size.width, size.height) / 2;
  return Math.hypot(right, down) * worldWidth(to.zoom) + rotation * radius;
}

/** Converts a position in the world to a point on the screen, relative to its top left corner. */
export function toScreen(camera: Camera, size: Size, position: Point): Point {
  const { x, y, cosine, sine } = viewOf(camera, size);
  const scale = worldWidth(camera.zoom);
  const right = (position.x - x) * scale;
  const down = (position.y - y) * scale;
  return {
    x: size.width / 2 + right * cosine + down * sine,
    y: size.height / 2 + down * cosine - right * sine,
  };
}

export function toWorld(camera: Camera, size: Size, point: Point): Point {
  const { x, y, cosine, sine } = viewOf(camera, size);
  const scale = worldWidth(camera.zoom);
  const right = (point.x - size.width / 2) / scale;
  const down = (point.y - size.height / 2) / scale;
  return { x: x + right * cosine - down * sine, y: y + down * cosine + right * sine };
}

/** Moves the camera so that it shows a position in the world at this point of the screen. */
export function cameraShowing(camera: Camera, size: Size, position: Point, point: Point): Camera {
  const shownPosition = toWorld(camera, size, point);
  return {
    ...camera,
    longitude: toLongitude(toX(camera.longitude) + position.x - shownPosition.x),
    latitude: toLatitude(toY(camera.latitude) + position.y - shownPosition.y),
  };
}

/** Converts an outline for the phone's map: clockwise, with the first point repeated at the end. */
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
