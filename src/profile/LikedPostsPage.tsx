import { definePage } from '../core/definePage';
import { makePostsPage } from '../post/makePostsPage';
import type { PostsPageNode } from '../post/makePostsPage';
import { PostsView } from '../post/PostsView';
import { loadLikedPosts } from './userQueries';

function makeLikedPostsPage() {
  /** The likes themselves, by post: they mark the places in the list. */
  const likes = new Map<string, string>();
  return makePostsPage(async (_last, held) => {
    // The server may no longer find a like that was taken back, and the list would end too early.
    const last = held.findLast(({ liked }) => liked);
    const page = await loadLikedPosts(last && likes.get(last.eid));
    for (const { eid, post } of page) likes.set(post.eid, eid);
    return page.map(({ post }) => post);
  });
}

const LikedPostsView = ({ page }: { page: PostsPageNode }) => (
  <PostsView page={page} title="좋아한 리뷰" />
);

/** The reviews that the viewer likes. */
export const LikedPostsPage = definePage('LikedPostsPage', makeLikedPostsPage, LikedPostsView);
