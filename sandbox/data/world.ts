import type { Buildings } from './buildings';
import type { Holiday } from './holidays';
import type { StoredItem, StoredMaker } from './items';
import type { StoredPlace } from './places';
import type { PostStore, StoredPhoto } from './posts';
import type { Relations, StoredPin, StoredRating } from './relations';
import type { StoredUser } from './users';
import type { StoredZone } from './zones';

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
