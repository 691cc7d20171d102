import { itemNews, placeNews, postNews, postRemoved, together } from './news';
import { updateItemInPosts, updatePlaceInPosts, updatePostInPosts, withoutPost } from './postLists';
import type { HeldPost } from './postLists';

/** Whatever is new about posts and their places and items, for `upToDate` and for whoever holds some. */
export function newsOfPosts<Post extends HeldPost>(
  change: (update: (posts: Post[]) => Post[]) => void,
): () => void {
  return together(
    postNews.hear(news => change(posts => updatePostInPosts(posts, news))),
    placeNews.hear(news => change(posts => updatePlaceInPosts(posts, news))),
    itemNews.hear(news => change(posts => updateItemInPosts(posts, news))),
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
