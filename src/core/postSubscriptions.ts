import {
  itemUpdated,
  mergeSubscriptions,
  placeUpdated,
  postMoved,
  postRemoved,
  postUpdated,
  userUpdated,
} from './appEvents';
import {
  updateItemInPosts,
  updatePlaceInPosts,
  updatePostInPosts,
  withoutPost,
} from './postPatches';
import type { PatchablePost } from './postPatches';
import type { SubscribeTo } from './withMissedUpdates';
import { withUserPatch } from './withPatch';

/** Subscribes to all changes of posts and of their authors, places and items. Also fits `withMissedUpdates`. */
export function subscribeToPosts<Post extends PatchablePost>(
  change: (update: (posts: Post[]) => Post[]) => void,
): () => void {
  return mergeSubscriptions(
    postUpdated.subscribe(patch => change(posts => updatePostInPosts(posts, patch))),
    placeUpdated.subscribe(patch => change(posts => updatePlaceInPosts(posts, patch))),
    itemUpdated.subscribe(patch => change(posts => updateItemInPosts(posts, patch))),
    userUpdated.subscribe(patch => change(posts => withUserPatch(posts, patch))),
  );
}

/** Like `subscribeToPosts`, and also removes deleted posts. */
export function subscribeToPostList<Post extends PatchablePost>(
  change: (update: (posts: Post[]) => Post[]) => void,
): () => void {
  return mergeSubscriptions(
    subscribeToPosts(change),
    postRemoved.subscribe(({ eid }) => change(posts => withoutPost(posts, eid))),
  );
}

/** Like `subscribeToPostList`, and also removes the posts of a muted user. */
export function subscribeToFeed<Post extends PatchablePost>(
  change: (update: (posts: Post[]) => Post[]) => void,
): () => void {
  return mergeSubscriptions(
    subscribeToPostList(change),
    userUpdated.subscribe(({ eid, muted }) => {
      if (muted) change(posts => posts.filter(({ user }) => user?.eid !== eid));
    }),
  );
}

/** Like `subscribeToPostList`, for posts about one place or item. Also removes posts that are now about another. */
export const subscribeToPostsAbout =
  <Post extends PatchablePost>(subjectEid: string): SubscribeTo<Post[]> =>
  change =>
    mergeSubscriptions(
      subscribeToPostList(change),
      postMoved.subscribe(({ eid, movedFrom }) => {
        if (movedFrom === subjectEid) change(posts => withoutPost(posts, eid));
      }),
    );
