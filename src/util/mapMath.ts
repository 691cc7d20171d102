import type { Coordinate } from './records';

const defaultMargin = 10;
const largestRadius = 50000;

const radians = (degrees: number) => (degrees * Math.PI) / 180;

/** Half the world's circumference at this latitude, in metres. */
const halfParallel = (latitude: number) => Math.PI * 6371008.8 * Math.cos(radians(latitude));

/** The distance of two positions in whole metres. */
export function wgs84Distance(from: Coordinate, to: Coordinate): number {
  const latitudes = Math.sin(radians(to.latitude - from.latitude) / 2) ** 2;
  const longitudes = Math.sin(radians(to.longitude - from.longitude) / 2) ** 2;
  const h =
    latitudes + Math.cos(radians(from.latitude)) * Math.cos(radians(to.latitude)) * longitudes;
  return Math.round(6371 * 2 * Math.atan2(Math.sqrt(h), Math.sqrt(1 - h)) * 1000);
}

/** The radius in metres that a map of this width shows, never above the 50 km that searches take. */
export function zoomLevelToRadiusHorizontal(
  zoomLevel: number,
  latitude: number,
  mapWidth: number,
  margin = defaultMargin,
): number {
  const radius = ((mapWidth - 2 * margin) * halfParallel(latitude)) / (256 * 2 ** (zoomLevel + 1));
  return Math.min(radius, largestRadius);
}

/** The zoom level at which a map of this width shows the radius. */
export function radiusHorizontalToZoomLevel(
  radius: number,
  latitude: number,
  mapWidth: number,
  margin = defaultMargin,
): number {
  return Math.log2(((mapWidth - 2 * margin) * halfParallel(latitude)) / radius / 256) - 1;
}

/**
 * The search circle's radius in points: half the map, or the 50 km of the largest search once the
 * map shows more than that. Note that here the latitude comes first.
 */
export function radiusInPointForCircle(
  latitude: number,
  zoomLevel: number,
  mapWidth: number,
  margin = defaultMargin,
): number {
  const largest = (largestRadius * 128 * 2 ** (zoomLevel + 1)) / halfParallel(latitude);
  return Math.min(largest, (mapWidth - 2 * margin) / 2);
}
