import type { ItemRecord, PlaceRecord, PostRecord } from '../util/records';

/** A place with what is new about it: the whole record, or only some of its fields. */
export type PlaceNews = Partial<PlaceRecord> & { eid: string };
export type ItemNews = Partial<ItemRecord> & { eid: string };

/** Lays the news over the place of every post about it; all other posts stay the same records. */
export const updatePlaceInPosts = <P extends PostRecord>(posts: P[], news: PlaceNews): P[] =>
  posts.map(post =>
    post.place?.eid === news.eid ? { ...post, place: { ...post.place, ...news } } : post,
  );

export const updateItemInPosts = <P extends PostRecord>(posts: P[], news: ItemNews): P[] =>
  posts.map(post =>
    post.item?.eid === news.eid ? { ...post, item: { ...post.item, ...news } } : post,
  );

/** Puts the changed post in the place of the held one; null when the list does not hold it. */
export function replacePost<P extends { eid: string }>(posts: P[], changed: P): P[] | null {
  if (!posts.some(({ eid }) => eid === changed.eid)) return null;
  return posts.map(post => (post.eid === changed.eid ? { ...changed } : post));
}

export function withoutPost<P extends { eid: string }>(posts: P[], postEid: string): P[] | null {
  const left = posts.filter(({ eid }) => eid !== postEid);
  return left.length < posts.length ? left : null;
}
