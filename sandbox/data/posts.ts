import type { Rating } from '../../src/util/records';

export type StoredPhoto = {
  eid: string;
  /** Where the picture is found on this server. */
  path: string;
  kind: 'food' | 'menu' | 'interior' | 'exterior';
  width: number;
  height: number;
  /** The post that it comes from; null for a photo of the service. */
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
  /** Counts the author's posts from 1. */
  no: number;
  body: string;
  photos: StoredPhoto[];
  type: 'place' | 'item' | 'none';
  /** The place or item; null with the type "none". */
  subjectEid: string | null;
  likes: StoredLike[];
  /** Oldest first. */
  comments: StoredComment[];
  createdAt: Date;
  /** Hidden by the service for now. */
  blinded?: boolean;
};

const newestFirst = (a: StoredPost, b: StoredPost) => b.createdAt.getTime() - a.createdAt.getTime();

/** All posts, each list newest first. */
export function createPostShelf() {
  const all: StoredPost[] = [];
  const byEid = new Map<string, StoredPost>();
  const byUser = new Map<string, StoredPost[]>();
  const bySubject = new Map<string, StoredPost[]>();
  const none: readonly StoredPost[] = [];

  function shelve(post: StoredPost, place: 'first' | 'last'): void {
    const insert = place === 'first' ? 'unshift' : 'push';
    const put = (lists: Map<string, StoredPost[]>, key: string) => {
      const list = lists.get(key) ?? [];
      list[insert](post);
      lists.set(key, list);
    };
    all[insert](post);
    byEid.set(post.eid, post);
    put(byUser, post.userEid);
    if (post.subjectEid !== null) put(bySubject, post.subjectEid);
  }
  function take(list: StoredPost[] | undefined, post: StoredPost): void {
    const index = list?.indexOf(post) ?? -1;
    if (index >= 0) list?.splice(index, 1);
  }

  return {
    all: all as readonly StoredPost[],
    find: (eid: string): StoredPost | null => byEid.get(eid) ?? null,
    by: (userEid: string): readonly StoredPost[] => byUser.get(userEid) ?? none,
    about: (subjectEid: string): readonly StoredPost[] => bySubject.get(subjectEid) ?? none,

    /** The new post leads its lists. */
    add: (post: StoredPost) => shelve(post, 'first'),
    /** Each finds its place in time. */
    addPast(posts: readonly StoredPost[]): void {
      for (const post of posts) shelve(post, 'last');
      for (const list of [all, ...byUser.values(), ...bySubject.values()]) list.sort(newestFirst);
    },

    remove(post: StoredPost): void {
      take(all, post);
      byEid.delete(post.eid);
      take(byUser.get(post.userEid), post);
      if (post.subjectEid !== null) take(bySubject.get(post.subjectEid), post);
    },

    /** An edited post may be about something else; it keeps its place in time. */
    changeSubject(post: StoredPost, subjectEid: string | null): void {
      if (post.subjectEid !== null) take(bySubject.get(post.subjectEid), post);
      post.subjectEid = subjectEid;
      if (subjectEid === null) return;
      const list = [post, ...(bySubject.get(subjectEid) ?? [])];
      bySubject.set(subjectEid, list.toSorted(newestFirst));
    },
  };
}

export type PostShelf = ReturnType<typeof createPostShelf>;
