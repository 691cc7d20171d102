import { createBuildings, type Buildings } from './data/buildings';
import { createHolidays, type Holiday } from './data/holidays';
import { createExamples } from './data/examples';
import { createHistory } from './data/history';
import { createRecentActivity } from './data/recentActivity';
import { createItems, type StoredItem, type StoredMaker } from './data/items';
import { createPlaces, type StoredPlace } from './data/places';
import { createFrontPhoto, createPostStore, type PostStore, type StoredPhoto } from './data/posts';
import {
  createRelations,
  type Relations,
  type StoredPin,
  type StoredRating,
} from './data/relations';
import { createUsers, type StoredUser } from './data/users';
import { createZones, type StoredZone } from './data/zones';

/** All data of the service. Changes are lost when the sandbox stops. */
export type World = {
  startedAt: Date;
  users: Map<string, StoredUser>;
  zones: Map<string, StoredZone>;
  buildings: Buildings;
  places: Map<string, StoredPlace>;
  items: Map<string, StoredItem>;
  makers: Map<string, StoredMaker>;
  posts: PostStore;
  /** Shop fronts, by the place's `eid`. */
  frontPhotos: Map<string, StoredPhoto>;
  ratings: Relations<StoredRating>;
  pins: Relations<StoredPin>;
  saves: Relations<StoredPin>;
  /** When a user began to follow another. */
  follows: Relations<Date>;
  mutes: Relations<Date>;
  blocks: Relations<Date>;
  favoriteZones: Relations<Date>;
  reportedPosts: Relations<Date>;
  readNotices: Relations<Date>;
  /** The dates of the newest post and the newest notification that each user has seen. */
  checkedPosts: Map<string, Date>;
  checkedNotifications: Map<string, Date>;
  /** The dates of all posts and notifications that were sent in feeds, by cursor; see `feedPage`. */
  cursors: Map<string, Date>;
  /** By path. */
  uploadedPictures: Map<string, Buffer>;
  /** Names that searches of Google's directory have returned, by id. */
  googleNames: Map<string, string>;
  /** By date, "2024-09-17". */
  holidays: Record<string, Holiday>;
  /** Returns an `eid` that no record has yet. */
  newEid: (prefix: string) => string;
};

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
