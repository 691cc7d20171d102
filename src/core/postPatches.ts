import { updateEntries } from '../util/lists';
import type {
  CommentRecord,
  ItemRecord,
  PlaceRecord,
  PostPageRecord,
  UserPageRecord,
  UserRating,
} from '../util/records';

/** The changed fields of a record, or all of them. Missing fields stay unchanged. */
type Patch<Entity> = Partial<Entity> & { eid: string; userRating?: UserRating | null };

export type PlacePatch = Patch<PlaceRecord>;
export type ItemPatch = Patch<ItemRecord>;
/** Changes of a user's profile, or of the viewer's relation to the user: followed, muted or blocked. */
export type UserPatch = Partial<UserPageRecord> & { eid: string };
export type PostPatch = Partial<PostPageRecord> & { eid: string };
/** If the viewer has deleted the post, `deletedFrom` is its place or item, and `createdAt` is set. */
export type RemovedPost = { eid: string; deletedFrom?: string | undefined; createdAt?: Date };
/** The author has changed the post's place or item. `movedFrom` is the `eid` of the old one. */
export type MovedPost = { eid: string; movedFrom: string };
export type CommentPatch = Partial<CommentRecord> & { eid: string };

/** The fields of a post that are needed to apply patches to it. */
export interface PatchablePost {
  eid: string;
  user?: { eid: string };
  place?: { eid: string } | null;
  item?: { eid: string } | null;
}

/** Merges the patch into the place of each post about it. All other posts stay the same objects. */
export const updatePlaceInPosts = <P extends PatchablePost>(posts: P[], patch: PlacePatch): P[] =>
  updateEntries(
    posts,
    post => post.place?.eid === patch.eid,
    post => ({ ...post, place: { ...post.place, ...patch } }),
  );

export const updateItemInPosts = <P extends PatchablePost>(posts: P[], patch: ItemPatch): P[] =>
  updateEntries(
    posts,
    post => post.item?.eid === patch.eid,
    post => ({ ...post, item: { ...post.item, ...patch } }),
  );

export const updatePostInPosts = <P extends PatchablePost>(posts: P[], patch: PostPatch): P[] =>
  updateEntries(
    posts,
    post => post.eid === patch.eid,
    post => ({ ...post, ...patch }),
  );

export const withoutPost = <P extends { eid: string }>(posts: P[], postEid: string): P[] =>
  posts.filter(({ eid }) => eid !== postEid);
