import { createRandom } from '../../sandbox/data/random';
import { samplePlace } from '../../sandbox/samples';
import { mapPictures } from '../img/mapPictures';
import { positionOf, toScreen } from './geometry';
import type { Camera, Point } from './geometry';
import type { Marker } from './Marker';
import { SearchPins } from './SearchPins';

const MIDDLE = { latitude: 37.5, longitude: 127 };
const ZOOMS = [13, 13.7, 14.4, 15, 16.2, 17.5, 19];

/** The largest number of places that a list can have, most of them close together. */
const random = createRandom(3);
const spread = () => (random.next() + random.next() - 1) * 0.01;
const found = Array.from({ length: 120 }, (_, index) => ({
  no: index + 1,
  place: samplePlace({
    eid: `p${index + 1}`,
    spaceId: index + 1,
    location: { latitude: MIDDLE.latitude + spread(), longitude: MIDDLE.longitude + spread() },
  }),
}));

interface Drawn {
  marker: Marker;
  tip: Point;
  /** The centre of the image, where its number is. */
  middle: Point;
  radius: number;
}

function drawn(marker: Marker, camera: Camera): Drawn {
  const { width, height, anchor } = mapPictures[marker.picture];
  const tip = toScreen(camera, { width: 390, height: 700 }, positionOf(marker));
  const middle = { x: tip.x, y: tip.y + (0.5 - anchor.y) * height };
  return { marker, tip, middle, radius: width * 0.44 };
}

/** Whether the upper pin would cover a two-digit number of the lower one. */
function coversNumber(upper: Drawn, { middle }: Drawn): boolean {
  const beside = Math.max(0, Math.abs(upper.middle.x - middle.x) - 8);
  const above = Math.max(0, Math.abs(upper.middle.y - middle.y) - 5);
  const isOnTip = Math.abs(upper.tip.x - middle.x) < 8 && Math.abs(upper.tip.y - middle.y) < 5;
  return isOnTip || Math.hypot(beside, above) < upper.radius;
}

const isPin = ({ text }: Marker) => text !== '';

test.each(ZOOMS)('at zoom %d all numbers are readable, and better places are on top', zoom => {
  const pins = new SearchPins(found);
  for (const selected of [null, found[0]!.place, found[40]!.place]) {
    for (const heading of [0, 75, 200]) {
      const markers = pins
        .markers(zoom, selected)
        .map(marker => drawn(marker, { ...MIDDLE, zoom, heading }));
      const covered = markers.filter(
        lower =>
          isPin(lower.marker) &&
          markers.some(
            upper => upper.marker.level > lower.marker.level && coversNumber(upper, lower),
          ),
      );
      expect(covered.map(({ marker }) => marker.name)).toEqual([]);
    }
  }
  const levels = pins.markers(zoom, null).map(({ level }) => level);
  expect(levels).toEqual([...levels].sort((a, b) => b - a));
});

test('zooming in turns dots into pins, never the other way round', () => {
  const pins = new SearchPins(found);
  let before: string[] = [];
  for (const zoom of ZOOMS) {
    expect(pins.needsNewMarkers(zoom)).toBe(zoom !== ZOOMS[0]);
    const now = pins
      .markers(zoom, null)
      .filter(isPin)
      .map(({ key }) => key);
    expect(now).toEqual(expect.arrayContaining(before));
    expect(now.length).toBeGreaterThan(before.length);
    expect(pins.needsNewMarkers(zoom)).toBe(false);
    before = now;
  }
  expect(before.length).toBeGreaterThan(100);
});
