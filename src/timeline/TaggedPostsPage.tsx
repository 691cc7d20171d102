/*
 * Shows the posts with one tag on the shared posts page. The node loads each batch through
 * `loadTaggedPosts`, passing `last` along, while the view adds the title and the share action.
 */
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { settings } from '../platform/settings';
import { share } from '../platform/share';
import { makePostsPage } from '../post/makePostsPage';
import type { PostsPageNode } from '../post/makePostsPage';
import { PostsView } from '../post/PostsView';
import { loadTaggedPosts } from './timelineQueries';

interface Props {
  /** Without the "#". */
  tagName: string;
  referrer?: object | undefined;
}

function TaggedPostsView({ page, tagName }: Props & { page: PostsPageNode }) {
  return <PostsView page={page} title={`#${tagName}`} share={() => shareTag(tagName)} />;
}

function shareTag(tag: string) {
  const { actions } = nodeIndex;
  // Logs the press itself; the second event follows only when there is a tag to share.
  actions.log('button_pressed:share_tagged_posts', { tag });
  if (tag === '') return;
  actions.log('share_sheet_displayed:share_tagged_posts', { tag });
  // Encoding keeps a tag within one path segment: "a/b" becomes "a%2Fb".
  void share({ url: `https://${settings.siteDomain}/posts/tag/${encodeURIComponent(tag)}` });
}

/** The page with all reviews that have a tag. */
export const TaggedPostsPage = definePage(
  'TaggedPostsPage',
  ({ tagName }: Props) => makePostsPage(last => loadTaggedPosts(tagName, last), { tag: tagName }),
  TaggedPostsView,
);
