import type { MapPictureName } from '../img/mapPictures';
import type { Coordinate } from '../util/records';

/** A picture that stands on the map. */
export interface Marker extends Coordinate {
  key: string;
  picture: MapPictureName;
  /** What stands in the picture: a rank or a number of places. */
  text: string;
  /** What a screen reader says. A marker without a name takes no taps. */
  name: string | null;
  /** The higher one covers the lower. */
  level: number;
}

export const SELECTED_LEVEL = 1000;

/** Keeps the markers that have not changed the same objects: surfaces then leave them as they are. */
export function keepUnchanged(old: readonly Marker[], markers: readonly Marker[]): Marker[] {
  const known = new Map(old.map(marker => [marker.key, marker]));
  return markers.map(marker => {
    const before = known.get(marker.key);
    return before && isSame(before, marker) ? before : marker;
  });
}

const isSame = (a: Marker, b: Marker) =>
  a.picture === b.picture &&
  a.text === b.text &&
  a.name === b.name &&
  a.level === b.level &&
  // The middle of a bubble comes out a little different when its buildings are added in another order.
  Math.abs(a.latitude - b.latitude) < 1e-9 &&
  Math.abs(a.longitude - b.longitude) < 1e-9;
