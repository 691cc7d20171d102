import type { MapPictureName } from '../img/mapPictures';
import type { Coordinate } from '../util/records';

/** An image at a position of the map. */
export interface Marker extends Coordinate {
  key: string;
  picture: MapPictureName;
  /** The text in the image: a rank or a number of places. */
  text: string;
  /** The label for screen readers. A marker without a name ignores taps. */
  name: string | null;
  /** Markers with a higher level cover those with a lower one. */
  level: number;
}

export const SELECTED_LEVEL = 1000;

/** Reuses the objects of unchanged markers, so that surfaces do not update them. */
export function keepUnchanged(oldMarkers: readonly Marker[], markers: readonly Marker[]): Marker[] {
  const oldByKey = new Map(oldMarkers.map(marker => [marker.key, marker]));
  return markers.map(marker => {
    const oldMarker = oldByKey.get(marker.key);
    return oldMarker && isSame(oldMarker, marker) ? oldMarker : marker;
  });
}

const isSame = (a: Marker, b: Marker) =>
  a.picture === b.picture &&
  a.text === b.text &&
  a.name === b.name &&
  a.level === b.level &&
  // The centre of a bubble differs slightly if its buildings are added in another order.
  Math.abs(a.latitude - b.latitude) < 1e-9 &&
  Math.abs(a.longitude - b.longitude) < 1e-9;
