import type { Building } from './data/buildings';
import { createHolidays, type Holiday } from './data/holidays';
import type { StoredItem } from './data/items';
import { createPlaces, type StoredPlace } from './data/places';
import { createPostShelf, type PostShelf, type StoredPhoto } from './data/posts';
import {
  createRelations,
  type Relations,
  type StoredPin,
  type StoredRating,
} from './data/relations';
import { createUsers, type StoredUser } from './data/users';
import { createZones, type StoredZone } from './data/zones';

/** Everything that the service keeps. Changes last until the sandbox stops. */
export type World = {
  startedAt: Date;
  users: Map<string, StoredUser>;
  zones: Map<string, StoredZone>;
  buildings: Map<number, Building>;
  places: Map<string, StoredPlace>;
  items: Map<string, StoredItem>;
  posts: PostShelf;
  /** Shop fronts, by the place's `eid`. */
  frontPhotos: Map<string, StoredPhoto>;
  ratings: Relations<StoredRating>;
  pins: Relations<StoredPin>;
  saves: Relations<StoredPin>;
  /** When a user began to follow another. */
  follows: Relations<Date>;
  holidays: Holiday[];
};

function byEid<T extends { eid: string }>(records: readonly T[]): Map<string, T> {
  return new Map(records.map(record => [record.eid, record]));
}

function createFrontPhoto({ eid, name }: StoredPlace): StoredPhoto {
  return {
    eid: `front${eid}`,
    path: `/pictures/front/${eid}.jpg?name=${encodeURIComponent(name)}`,
    kind: 'exterior',
    width: 1080,
    height: 810,
    postEid: null,
  };
}

export function createWorld(startedAt = new Date()): World {
  const zones = createZones();
  const { places, buildings } = createPlaces(zones, startedAt);
  return {
    startedAt,
    users: byEid(createUsers()),
    zones: byEid(zones),
    buildings: new Map(buildings.map(building => [building.id, building])),
    places: byEid(places),
    items: new Map(),
    posts: createPostShelf(),
    frontPhotos: new Map(
      places
        .filter((_, index) => index % 3 !== 0)
        .map(place => [place.eid, createFrontPhoto(place)]),
    ),
    ratings: createRelations(),
    pins: createRelations(),
    saves: createRelations(),
    follows: createRelations(),
    holidays: createHolidays(startedAt),
  };
}
