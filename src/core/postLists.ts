import type { ItemRecord, PlaceRecord, PostRecord, UserRating } from '../util/records';

/** What is new about a thing: the whole record, or only some of its fields. What it leaves out stays. */
type News<Thing> = Partial<Thing> & { eid: string; userRating?: UserRating | null };

export type PlaceNews = News<PlaceRecord>;
export type ItemNews = News<ItemRecord>;
export type PostNews = Partial<PostRecord> & { eid: string };

/** Lays the news over the place of every post about it; all other posts stay the same records. */
export const updatePlaceInPosts = <P extends PostRecord>(posts: P[], news: PlaceNews): P[] =>
  posts.map(post =>
    post.place?.eid === news.eid ? { ...post, place: { ...post.place, ...news } } : post,
  );

export const updateItemInPosts = <P extends PostRecord>(posts: P[], news: ItemNews): P[] =>
  posts.map(post =>
    post.item?.eid === news.eid ? { ...post, item: { ...post.item, ...news } } : post,
  );

/**
 * Lays the news over the post that the list holds; all others stay the same records. How far a text is
 * unfolded is the matter of each list.
 */
export function updatePostInPosts<P extends PostRecord>(posts: P[], news: PostNews): P[] {
  return posts.map(post =>
    post.eid === news.eid ? { ...post, ...news, postBodyCollapsed: post.postBodyCollapsed } : post,
  );
}

export const withoutPost = <P extends { eid: string }>(posts: P[], postEid: string): P[] =>
  posts.filter(({ eid }) => eid !== postEid);
