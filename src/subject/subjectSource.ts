import type { PostSortKey } from '../util/apiTypes';
import type {
  DefaultPhotoRecord,
  ItemPageRecord,
  PagePostRecord,
  PlacePageRecord,
  PostRecord,
  UserRating,
} from '../util/records';

/** What shows of a place or item before it has loaded. */
export interface KnownSubject {
  eid: string;
  /** The short id in public links. */
  gid?: string;
  icon: string;
  defaultPhoto?: DefaultPhotoRecord | null;
  /** All that the map knows of a place's photos. */
  defaultPhotos?: readonly object[];
  userRating?: UserRating | null;
}

export type LoadedSubject = PlacePageRecord | ItemPageRecord;

/** What a page shows that has loaded. */
export interface SubjectWithPosts<Subject> {
  subject: Subject;
  posts: PostRecord[];
}

/** The places, or the items, as the server and the app's events have them. */
export interface SubjectSource<Subject, Patch> {
  /** So their usage events call them. */
  kind: 'place' | 'item';
  /** Where their public links begin. */
  linkPath: 'p' | 'i';
  /** With the first posts. */
  load: (
    key: { eid: string } | { gid: string },
    sortKey: PostSortKey,
  ) => Promise<SubjectWithPosts<Subject>>;
  /** The posts behind the first `offset`. */
  loadPosts: (eid: string, sortKey: PostSortKey, offset: number) => Promise<PagePostRecord[]>;
  postOf: (post: PagePostRecord, subject: Subject) => PostRecord;
  subjectUpdated: { subscribe: (listener: (patch: Patch) => void) => () => void };
  updateInPosts: (posts: PostRecord[], patch: Patch) => PostRecord[];
  /** Brings every list up to date with what has been loaded. */
  tell: (subject: Subject) => void;
}
