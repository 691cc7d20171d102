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
  updateUserInPosts,
  withoutPost,
} from './postPatches';
import type { HeldPost } from './postPatches';
import type { SubscribeTo } from './withMissedUpdates';

/** Whatever is new about posts, their authors, places and items, for `withMissedUpdates` and for whoever holds some. */
export function subscribeToPosts<Post extends HeldPost>(
  change: (update: (posts: Post[]) => Post[]) => void,
): () => void {
  return mergeSubscriptions(
    postUpdated.subscribe(patch => change(posts => updatePostInPosts(posts, patch))),
    placeUpdated.subscribe(patch => change(posts => updatePlaceInPosts(posts, patch))),
    itemUpdated.subscribe(patch => change(posts => updateItemInPosts(posts, patch))),
    userUpdated.subscribe(patch => change(posts => updateUserInPosts(posts, patch))),
  );
}

/** The same for a list, which deleted posts leave. */
export function subscribeToPostList<Post extends HeldPost>(
  change: (update: (posts: Post[]) => Post[]) => void,
): () => void {
  return mergeSubscriptions(
    subscribeToPosts(change),
    postRemoved.subscribe(({ eid }) => change(posts => withoutPost(posts, eid))),
  );
}

/** The same for a feed, which the posts of a muted user leave too. */
export function subscribeToFeed<Post extends HeldPost>(
  change: (update: (posts: Post[]) => Post[]) => void,
): () => void {
  return mergeSubscriptions(
    subscribeToPostList(change),
    userUpdated.subscribe(({ eid, muted }) => {
      if (muted) change(posts => posts.filter(({ user }) => user?.eid !== eid));
    }),
  );
}

/** The same for a list of what was written about one place or item, which moved posts leave too. */
export const subscribeToPostsAbout =
  <Post extends HeldPost>(subjectEid: string): SubscribeTo<Post[]> =>
  change =>
    mergeSubscriptions(
      subscribeToPostList(change),
      postMoved.subscribe(({ eid, movedFrom }) => {
        if (movedFrom === subjectEid) change(posts => withoutPost(posts, eid));
      }),
    );
