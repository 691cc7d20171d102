import type { ItemRecord, PlaceRecord, PostRecord, UserRating } from '../util/records';

/** What is new about a thing: the whole record, or only some of its fields. What it leaves out stays. */
type News<Thing> = Partial<Thing> & { eid: string; userRating?: UserRating | null };

export type PlaceNews = News<PlaceRecord>;
export type ItemNews = News<ItemRecord>;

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
