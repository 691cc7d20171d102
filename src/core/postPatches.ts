import type {
  CommentRecord,
  ItemRecord,
  PlaceRecord,
  PostPageRecord,
  UserPageRecord,
  UserRating,
} from '../util/records';

/** What is new about a thing: the whole record, or only some of its fields. What it leaves out stays. */
type Patch<Thing> = Partial<Thing> & { eid: string; userRating?: UserRating | null };

export type PlacePatch = Patch<PlaceRecord>;
export type ItemPatch = Patch<ItemRecord>;
/** How the viewer stands to a user, or what that user tells of himself. */
export type UserPatch = Partial<UserPageRecord> & { eid: string };
export type PostPatch = Partial<PostPageRecord> & { eid: string };
/** One that its author has deleted names its place or item, and when it was written. */
export type RemovedPost = { eid: string; deletedFrom?: string | undefined; createdAt?: Date };
/** One that its author has moved from this place or item to another. */
export type MovedPost = { eid: string; movedFrom: string };
export type CommentPatch = Partial<CommentRecord> & { eid: string };

/** What a list has to know of its posts to follow what changes in them. */
export interface HeldPost {
  eid: string;
  user?: { eid: string };
  place?: { eid: string } | null;
  item?: { eid: string } | null;
}

/** Lays the patch over the place of every post about it; all other posts stay the same records. */
export const updatePlaceInPosts = <P extends HeldPost>(posts: P[], patch: PlacePatch): P[] =>
  posts.map(post =>
    post.place?.eid === patch.eid ? { ...post, place: { ...post.place, ...patch } } : post,
  );

export const updateItemInPosts = <P extends HeldPost>(posts: P[], patch: ItemPatch): P[] =>
  posts.map(post =>
    post.item?.eid === patch.eid ? { ...post, item: { ...post.item, ...patch } } : post,
  );

export const updateUserInPosts = <P extends HeldPost>(posts: P[], patch: UserPatch): P[] =>
  posts.map(post =>
    post.user?.eid === patch.eid ? { ...post, user: { ...post.user, ...patch } } : post,
  );

export const updatePostInPosts = <P extends HeldPost>(posts: P[], patch: PostPatch): P[] =>
  posts.map(post => (post.eid === patch.eid ? { ...post, ...patch } : post));

export const withoutPost = <P extends { eid: string }>(posts: P[], postEid: string): P[] =>
  posts.filter(({ eid }) => eid !== postEid);
