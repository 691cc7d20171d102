import type { PostSortKey } from '../util/apiTypes';
import type {
  DefaultPhotoRecord,
  ItemPageRecord,
  PagePostRecord,
  PlacePageRecord,
  PostRecord,
  UserRating,
} from '../util/records';

/** The fields that are shown before a place or item has loaded. */
export interface KnownSubject {
  eid: string;
  /** The short id in public links. */
  gid?: string;
  icon: string;
  defaultPhoto?: DefaultPhotoRecord | null;
  /** The photos in the map's records of places. */
  defaultPhotos?: readonly object[];
  userRating?: UserRating | null;
}

export type LoadedSubject = PlacePageRecord | ItemPageRecord;

/** The content of a loaded page. */
export interface SubjectWithPosts<Subject> {
  subject: Subject;
  posts: PostRecord[];
}

/** What differs between places and items: their requests and updates. */
export interface SubjectSource<Subject, Patch> {
  /** Used in the names of usage events. */
  kind: 'place' | 'item';
  /** The first part of the path in public links. */
  linkPath: 'p' | 'i';
  /** Loads the subject with its first posts. */
  load: (
    key: { eid: string } | { gid: string },
    sortKey: PostSortKey,
  ) => Promise<SubjectWithPosts<Subject>>;
  /** Loads the posts starting at `offset`. */
  loadPosts: (eid: string, sortKey: PostSortKey, offset: number) => Promise<PagePostRecord[]>;
  postOf: (post: PagePostRecord, subject: Subject) => PostRecord;
  subjectUpdated: { subscribe: (listener: (patch: Patch) => void) => () => void };
  updateInPosts: (posts: PostRecord[], patch: Patch) => PostRecord[];
  /** Updates every list with the loaded subject. */
  emitUpdate: (subject: Subject) => void;
}
