/*
 * Lists the viewer's own posts about one item, loading further ones after the last and subscribing
 * to posts about the same eid.
 */
import { definePage } from '../core/definePage';
import { subscribeToPostsAbout } from '../core/postSubscriptions';
import { makePostsPage } from '../post/makePostsPage';
import { OwnPostsView } from '../subject/OwnPostsView';
import { loadUserPosts } from './itemQueries';

export const ItemUserPostsPage = definePage(
  'ItemUserPostsPage',
  ({ item: { eid } }: { item: { eid: string } }) =>
    makePostsPage(last => loadUserPosts(eid, last), {}, subscribeToPostsAbout(eid)),
  OwnPostsView,
);
