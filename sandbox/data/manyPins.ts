/*
 * Fills one user's pin map up to a given size. Existing places are pinned first, in the order of
 * their map; only when they run out are new ones created around the listed towns, added to the
 * world and pinned.
 */
import { isOnLand } from './buildings';
import { streetAddressAt } from './countries';
import { placeKinds } from './kinds';
import { createNames, createPlace } from './places';
import { createRandom } from './random';
import type { World } from './world';

/** The areas in which places are created, three of the ten in Seoul; `spread` is in degrees. */
const towns: [latitude: number, longitude: number, spread: number][] = [
  [37.55, 126.99, 0.09],
  [37.55, 126.99, 0.05],
  [37.55, 127.03, 0.07],
  [37.47, 126.66, 0.06],
  [37.28, 127.01, 0.05],
  [37.75, 128.88, 0.04],
  [36.34, 127.4, 0.05],
  [35.16, 129.1, 0.06],
  [35.86, 128.59, 0.05],
  [33.45, 126.55, 0.12],
];

/** Pins places until the user has `count` pins, and creates new places if there are not enough. */
export function pinEverywhere(world: World, userEid: string, count: number): void {
  const random = createRandom(20_000);
  const nameOf = createNames(random);
  const pins = world.pins.of(userEid);
  for (const eid of world.places.keys()) {
    if (pins.size >= count) return;
    if (!pins.has(eid)) pins.set(eid, { memo: '', linkUrl: '', createdAt: world.startedAt });
  }
  while (pins.size < count) {
    const [latitude, longitude, spread] = random.pick(towns);
    // The sum of two draws favours the centre and stays within twice the spread: 0.09 gives at
    // most 0.18 degrees either way.
    const offset = () => (random.next() + random.next() - 1) * spread * 2;
    const location = { latitude: latitude + offset(), longitude: longitude + offset() };
    // Tries again with a new position, without using up a place number.
    if (!isOnLand(location)) continue;
    const addressText = streetAddressAt(location);
    const kind = random.pick(placeKinds);
    // The number continues after the existing places, so each place must be stored before the next
    // one is created.
    const place = createPlace(
      world.places.size + 1,
      kind,
      nameOf(kind, null),
      { id: 0, location, zone: null, addressText, lotAddressText: '' },
      random,
      world.startedAt,
    );
    world.places.set(place.eid, place);
    const createdAt = new Date(world.startedAt.getTime() - random.int(1, 1500) * 86_400_000);
    pins.set(place.eid, { memo: '', linkUrl: '', createdAt });
  }
}
