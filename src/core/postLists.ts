import type {
  CommentRecord,
  ItemRecord,
  PlaceRecord,
  PostPageRecord,
  UserPageRecord,
  UserRating,
} from '../util/records';

/** What is new about a thing: the whole record, or only some of its fields. What it leaves out stays. */
type News<Thing> = Partial<Thing> & { eid: string; userRating?: UserRating | null };

export type PlaceNews = News<PlaceRecord>;
export type ItemNews = News<ItemRecord>;
/** How the viewer stands to a user, or what that user tells of himself. */
export type UserNews = Partial<UserPageRecord> & { eid: string };
export type PostNews = Partial<PostPageRecord> & { eid: string };
/** One that its author has deleted names its place or item, and when it was written. */
export type RemovedPost = { eid: string; deletedFrom?: string | undefined; createdAt?: Date };
/** One that its author has moved from this place or item to another. */
export type MovedPost = { eid: string; movedFrom: string };
export type CommentNews = Partial<CommentRecord> & { eid: string };

/** What a list has to know of its posts to hear news of them. */
export interface HeldPost {
  eid: string;
  user?: { eid: string };
  place?: { eid: string } | null;
  item?: { eid: string } | null;
}

/** Lays the news over the place of every post about it; all other posts stay the same records. */
export const updatePlaceInPosts = <P extends HeldPost>(posts: P[], news: PlaceNews): P[] =>
  posts.map(post =>
    post.place?.eid === news.eid ? { ...post, place: { ...post.place, ...news } } : post,
  );

export const updateItemInPosts = <P extends HeldPost>(posts: P[], news: ItemNews): P[] =>
  posts.map(post =>
    post.item?.eid === news.eid ? { ...post, item: { ...post.item, ...news } } : post,
  );

export const updateUserInPosts = <P extends HeldPost>(posts: P[], news: UserNews): P[] =>
  posts.map(post =>
    post.user?.eid === news.eid ? { ...post, user: { ...post.user, ...news } } : post,
  );

export const updatePostInPosts = <P extends HeldPost>(posts: P[], news: PostNews): P[] =>
  posts.map(post => (post.eid === news.eid ? { ...post, ...news } : post));

export const withoutPost = <P extends { eid: string }>(posts: P[], postEid: string): P[] =>
  posts.filter(({ eid }) => eid !== postEid);
