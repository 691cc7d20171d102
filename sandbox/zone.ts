import type { Coordinate } from '../src/util/records';
import type { Asker, Resolvers } from './asker';
import type { StoredPhoto } from './data/posts';
import type { StoredZone } from './data/zones';
import { isInZone, nearest, smallZones } from './search';
import type { World } from './world';

function findZone(world: World, args: { zoneEid?: string; zoneGid?: string }): StoredZone | null {
  return (
    [...world.zones.values()].find(
      ({ eid, gid }) => eid === args.zoneEid || gid === args.zoneGid,
    ) ?? null
  );
}

const largeZones = (world: World) =>
  [...world.zones.values()].filter(({ largeZoneEid }) => largeZoneEid === null);

function photoOf({ eid }: StoredZone): StoredPhoto {
  return {
    eid: `photo-${eid}`,
    path: `/pictures/food/${eid}.jpg`,
    kind: 'food',
    width: 1080,
    height: 810,
    postEid: null,
  };
}

export const zoneResolvers: Resolvers = {
  MapCell: {
    nearbySmallZones: (cell: Coordinate, { first }: { first: number }, { world }: Asker) =>
      nearest(smallZones(world), cell).slice(0, first),
    nearbyLargeZones: (cell: Coordinate, _: unknown, { world }: Asker) =>
      nearest(largeZones(world), cell),
    largeZone: (cell: Coordinate, _: unknown, { world }: Asker) =>
      nearest(largeZones(world), cell)[0] ?? null,
  },

  ZonesArea: {
    largeZoneGroups(_: unknown, __: unknown, { world }: Asker) {
      const zones = largeZones(world);
      return [...new Set(zones.map(({ groupName }) => groupName))].map(name => ({
        name,
        largeZones: zones.filter(({ groupName }) => groupName === name),
      }));
    },
    zone: (_: unknown, args: { zoneEid?: string; zoneGid?: string }, { world }: Asker) =>
      findZone(world, args),
  },

  ZoneRecord: {
    defaultPhoto: photoOf,
    photoUrl: (zone: StoredZone, _: unknown, { origin }: Asker) => origin + photoOf(zone).path,
    photoUrlSmall: (zone: StoredZone, _: unknown, { origin }: Asker) =>
      `${origin}${photoOf(zone).path}?size=480`,
    smallZones: (zone: StoredZone, _: unknown, { world }: Asker) =>
      smallZones(world)
        .filter(({ largeZoneEid }) => largeZoneEid === zone.eid)
        .toSorted((a, b) => a.name.localeCompare(b.name, 'ko')),
    mostPopularPlaces: (zone: StoredZone, { first }: { first: number }, { world }: Asker) =>
      [...world.places.values()]
        .filter(place => isInZone(world, place, zone))
        .toSorted((a, b) => b.popularity - a.popularity)
        .slice(0, first),
  },
};
