import { definePage } from '../core/definePage';
import { makeOwnPostsPage, OwnPostsView } from '../subject/ownPosts';
import { loadUserPosts } from './itemQueries';

export const ItemUserPostsPage = definePage(
  'ItemUserPostsPage',
  ({ item }: { item: { eid: string } }) => makeOwnPostsPage(last => loadUserPosts(item.eid, last)),
  OwnPostsView,
);
