/*
 * Shows a posts page under a title made from the login node's user name, which is left empty
 * without a user.
 */
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import type { PostsPageNode } from '../post/makePostsPage';
import { PostsView } from '../post/PostsView';

/** The viewer's reviews of a place or item. */
export function OwnPostsView({ page }: { page: PostsPageNode }) {
  const name = useNode(nodeIndex.login, ({ user }) => user?.name ?? '');
  return <PostsView page={page} title={`${name}님의 리뷰`} />;
}
