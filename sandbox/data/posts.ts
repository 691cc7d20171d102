import type { Rating } from '../../src/util/records';

export type StoredPhoto = {
  eid: string;
  /** The URL path of the picture on the sandbox. */
  path: string;
  kind: 'food' | 'menu' | 'interior' | 'exterior';
  width: number;
  height: number;
  /** The post with this photo; null for photos by the service. */
  postEid: string | null;
};

/** A shop front with the place's name on its sign. */
export function createFrontPhoto({ eid, name }: { eid: string; name: string }): StoredPhoto {
  return {
    eid: `front${eid}`,
    path: `/pictures/front/${eid}.jpg?name=${encodeURIComponent(name)}`,
    kind: 'exterior',
    width: 1080,
    height: 810,
    postEid: null,
  };
}

export type StoredLike = { eid: string; userEid: string; createdAt: Date };

export type StoredComment = {
  eid: string;
  postEid: string;
  userEid: string;
  body: string;
  likes: StoredLike[];
  createdAt: Date;
};

export type StoredPost = Rating & {
  eid: string;
  tid: string;
  userEid: string;
  /** The number among the author's posts, from 1. */
  no: number;
  body: string;
  photos: StoredPhoto[];
  type: 'place' | 'item' | 'none';
  /** The place or item that the post is about; null with the type "none". */
  subjectEid: string | null;
  likes: StoredLike[];
  /** Oldest first. */
  comments: StoredComment[];
  createdAt: Date;
  /** Hidden by the service for now. */
  blinded?: boolean;
};

const newestFirst = (a: StoredPost, b: StoredPost) => b.createdAt.getTime() - a.createdAt.getTime();

/** Stores all posts, also by author and by subject. Each list is sorted by date, newest first. */
export function createPostStore() {
  const all: StoredPost[] = [];
  const byEid = new Map<string, StoredPost>();
  const byUser = new Map<string, StoredPost[]>();
  const bySubject = new Map<string, StoredPost[]>();
  const none: readonly StoredPost[] = [];

  function insertPost(post: StoredPost, position: 'first' | 'last'): void {
    const method = position === 'first' ? 'unshift' : 'push';
    const insertInto = (lists: Map<string, StoredPost[]>, key: string) => {
      const list = lists.get(key) ?? [];
      list[method](post);
      lists.set(key, list);
    };
    all[method](post);
    byEid.set(post.eid, post);
    insertInto(byUser, post.userEid);
    if (post.subjectEid !== null) insertInto(bySubject, post.subjectEid);
  }
  function removeFrom(list: StoredPost[] | undefined, post: StoredPost): void {
    const index = list?.indexOf(post) ?? -1;
    if (index >= 0) list?.splice(index, 1);
  }

  return {
    all: all as readonly StoredPost[],
    find: (eid: string): StoredPost | null => byEid.get(eid) ?? null,
    by: (userEid: string): readonly StoredPost[] => byUser.get(userEid) ?? none,
    about: (subjectEid: string): readonly StoredPost[] => bySubject.get(subjectEid) ?? none,

    /** Adds a post that is newer than all others. */
    add: (post: StoredPost) => insertPost(post, 'first'),
    /** Adds posts of any date. */
    addPast(posts: readonly StoredPost[]): void {
      for (const post of posts) insertPost(post, 'last');
      for (const list of [all, ...byUser.values(), ...bySubject.values()]) list.sort(newestFirst);
    },

    remove(post: StoredPost): void {
      removeFrom(all, post);
      byEid.delete(post.eid);
      removeFrom(byUser.get(post.userEid), post);
      if (post.subjectEid !== null) removeFrom(bySubject.get(post.subjectEid), post);
    },

    /** Changes the place or item that a post is about; the post keeps its date. */
    changeSubject(post: StoredPost, subjectEid: string | null): void {
      if (post.subjectEid !== null) removeFrom(bySubject.get(post.subjectEid), post);
      post.subjectEid = subjectEid;
      if (subjectEid === null) return;
      const list = [post, ...(bySubject.get(subjectEid) ?? [])];
      bySubject.set(subjectEid, list.toSorted(newestFirst));
    },
  };
}

export type PostStore = ReturnType<typeof createPostStore>;
