/*
 * Checks the map formulas against fixed values at the equator, where the cosine of the latitude is
 * 1, and checks that radius and zoom level convert back into each other.
 */
import {
  radiusHorizontalToZoomLevel,
  radiusInPointForCircle,
  wgs84Distance,
  zoomLevelToRadiusHorizontal,
} from './mapMath';

test('distances, radii and zoom levels agree', () => {
  const origin = { latitude: 0, longitude: 0 };
  expect(wgs84Distance(origin, { latitude: 1, longitude: 0 })).toBe(111195);

  const radius = zoomLevelToRadiusHorizontal(14, 0, 375);
  expect(radius).toBeCloseTo(847.03, 2);
  expect(radiusHorizontalToZoomLevel(radius, 0, 375)).toBeCloseTo(14, 9);
  expect(radiusHorizontalToZoomLevel(500, 0, 375)).toBeCloseTo(14.76, 2);

  // Zoomed far out, the search and its circle stay at 50 km.
  expect(zoomLevelToRadiusHorizontal(5, 0, 375)).toBe(50000);
  // (375 - 2 * 10) / 2 = 177.5, half the width without its margins.
  expect(radiusInPointForCircle(0, 14, 375)).toBe(177.5);
  expect(radiusInPointForCircle(0, 5, 375)).toBeCloseTo(20.46, 2);
});
