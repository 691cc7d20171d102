import type { PostRecord } from '../util/records';
import { itemNews, placeNews, postNews, postRemoved, together } from './news';
import { updateItemInPosts, updatePlaceInPosts, updatePostInPosts, withoutPost } from './postLists';
import type { NewsOf } from './upToDate';

/** Whatever is new about posts and their places and items, for `upToDate` and for whoever holds some. */
export function newsOfPosts<Post extends PostRecord>(
  change: (update: (posts: Post[]) => Post[]) => void,
): () => void {
  return together(
    postNews.hear(news => change(posts => updatePostInPosts(posts, news))),
    placeNews.hear(news => change(posts => updatePlaceInPosts(posts, news))),
    itemNews.hear(news => change(posts => updateItemInPosts(posts, news))),
  );
}

/** The same for a list, which deleted posts leave. */
export const newsOfPostList: NewsOf<PostRecord[]> = change =>
  together(
    newsOfPosts(change),
    postRemoved.hear(({ eid }) => change(posts => withoutPost(posts, eid))),
  );
