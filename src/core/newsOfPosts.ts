import { itemNews, placeNews, postMoved, postNews, postRemoved, together, userNews } from './news';
import {
  updateItemInPosts,
  updatePlaceInPosts,
  updatePostInPosts,
  updateUserInPosts,
  withoutPost,
} from './postLists';
import type { HeldPost } from './postLists';
import type { NewsOf } from './upToDate';

/** Whatever is new about posts, their authors, places and items, for `upToDate` and for whoever holds some. */
export function newsOfPosts<Post extends HeldPost>(
  change: (update: (posts: Post[]) => Post[]) => void,
): () => void {
  return together(
    postNews.hear(news => change(posts => updatePostInPosts(posts, news))),
    placeNews.hear(news => change(posts => updatePlaceInPosts(posts, news))),
    itemNews.hear(news => change(posts => updateItemInPosts(posts, news))),
    userNews.hear(news => change(posts => updateUserInPosts(posts, news))),
  );
}

/** The same for a list, which deleted posts leave. */
export function newsOfPostList<Post extends HeldPost>(
  change: (update: (posts: Post[]) => Post[]) => void,
): () => void {
  return together(
    newsOfPosts(change),
    postRemoved.hear(({ eid }) => change(posts => withoutPost(posts, eid))),
  );
}

/** The same for a feed, which the posts of a muted user leave too. */
export function newsOfFeed<Post extends HeldPost>(
  change: (update: (posts: Post[]) => Post[]) => void,
): () => void {
  return together(
    newsOfPostList(change),
    userNews.hear(({ eid, muted }) => {
      if (muted) change(posts => posts.filter(({ user }) => user?.eid !== eid));
    }),
  );
}

/** The same for a list of what was written about one place or item, which moved posts leave too. */
export const newsOfPostsAbout =
  <Post extends HeldPost>(subjectEid: string): NewsOf<Post[]> =>
  change =>
    together(
      newsOfPostList(change),
      postMoved.hear(({ eid, movedFrom }) => {
        if (movedFrom === subjectEid) change(posts => withoutPost(posts, eid));
      }),
    );
