import type { Coordinate } from './records';

const defaultMargin = 10;
const maxRadius = 50000;

const radians = (degrees: number) => (degrees * Math.PI) / 180;

/** Half the Earth's circumference at this latitude, in metres. */
const halfParallel = (latitude: number) => Math.PI * 6371008.8 * Math.cos(radians(latitude));

/** The distance between two positions in whole metres. */
export function wgs84Distance(from: Coordinate, to: Coordinate): number {
  const latitudes = Math.sin(radians(to.latitude - from.latitude) / 2) ** 2;
  const longitudes = Math.sin(radians(to.longitude - from.longitude) / 2) ** 2;
  const h =
    latitudes + Math.cos(radians(from.latitude)) * Math.cos(radians(to.latitude)) * longitudes;
  return Math.round(6371 * 2 * Math.atan2(Math.sqrt(h), Math.sqrt(1 - h)) * 1000);
}

/** The radius in metres that a map of this width shows, at most the 50 km that searches support. */
export function zoomLevelToRadiusHorizontal(
  zoomLevel: number,
  latitude: number,
  mapWidth: number,
  margin = defaultMargin,
): number {
  const radius = ((mapWidth - 2 * margin) * halfParallel(latitude)) / (256 * 2 ** (zoomLevel + 1));
  return Math.min(radius, maxRadius);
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
 * The radius of the search circle in points: half the map's width or, if the map shows more than the 50 km
 * of the largest search, those 50 km. The latitude is the first parameter here.
 */
export function radiusInPointForCircle(
  latitude: number,
  zoomLevel: number,
  mapWidth: number,
  margin = defaultMargin,
): number {
  const maxPoints = (maxRadius * 128 * 2 ** (zoomLevel + 1)) / halfParallel(latitude);
  return Math.min(maxPoints, (mapWidth - 2 * margin) / 2);
}
