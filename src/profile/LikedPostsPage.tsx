import { definePage } from '../core/definePage';
import { makePostsPage } from '../post/makePostsPage';
import type { PostsPageNode } from '../post/makePostsPage';
import { PostsView } from '../post/PostsView';
import { loadLikedPosts } from './userQueries';

function makeLikedPostsPage() {
  /** The ids of the likes by post id. Paging uses them as cursors. */
  const likes = new Map<string, string>();
  return makePostsPage(async (_last, loaded) => {
    // If the last post is no longer liked, the server may not find that like, and would return an empty page.
    const last = loaded.findLast(({ liked }) => liked);
    const page = await loadLikedPosts(last && likes.get(last.eid));
    for (const { eid, post } of page) likes.set(post.eid, eid);
    return page.map(({ post }) => post);
  });
}

const LikedPostsView = ({ page }: { page: PostsPageNode }) => (
  <PostsView page={page} title="좋아한 리뷰" />
);

/** The reviews that the viewer has liked. */
export const LikedPostsPage = definePage('LikedPostsPage', makeLikedPostsPage, LikedPostsView);
