import type { Coordinate } from '../../util/records';

export interface Camera extends Coordinate {
  zoom: number;
  /** Degrees clockwise from north. */
  heading: number;
}

export interface Size {
  width: number;
  height: number;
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
