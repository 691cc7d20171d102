import { createBuildings } from './buildings';
import { createExamples } from './examples';
import { createHistory } from './history';
import { createHolidays } from './holidays';
import { createItems } from './items';
import { createPlaces } from './places';
import { createFrontPhoto, createPostStore } from './posts';
import { createRecentActivity } from './recentActivity';
import { createRelations } from './relations';
import { createUsers } from './users';
import type { World } from './world';
import { createZones } from './zones';

function byEid<T extends { eid: string }>(records: readonly T[]): Map<string, T> {
  return new Map(records.map(record => [record.eid, record]));
}

export function createWorld(startedAt = new Date()): World {
  const zones = createZones();
  const buildings = createBuildings(zones);
  const places = createPlaces(zones, buildings, startedAt);
  const { items, makers } = createItems(startedAt);
  let lastNumber = 0;
  const world: World = {
    startedAt,
    users: byEid(createUsers()),
    zones: byEid(zones),
    buildings,
    places: byEid(places),
    items: byEid(items),
    makers: byEid(makers),
    posts: createPostStore(),
    frontPhotos: new Map(
      places
        .filter((_, index) => index % 3 !== 0)
        .map(place => [place.eid, createFrontPhoto(place)]),
    ),
    ratings: createRelations(),
    pins: createRelations(),
    saves: createRelations(),
    follows: createRelations(),
    mutes: createRelations(),
    blocks: createRelations(),
    favoriteZones: createRelations(),
    reportedPosts: createRelations(),
    readNotices: createRelations(),
    checkedPosts: new Map(),
    checkedNotifications: new Map(),
    cursors: new Map(),
    uploadedPictures: new Map(),
    googleNames: new Map(),
    holidays: createHolidays(startedAt),
    newEid(prefix) {
      lastNumber += 1;
      return `${prefix}new${lastNumber}`;
    },
  };
  createHistory(world);
  createExamples(world);
  createRecentActivity(world);
  return world;
}
