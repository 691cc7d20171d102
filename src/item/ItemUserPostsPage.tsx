import { definePage } from '../core/definePage';
import { makePostsPage } from '../post/makePostsPage';
import { OwnPostsView } from '../subject/OwnPostsView';
import { loadUserPosts } from './itemQueries';

export const ItemUserPostsPage = definePage(
  'ItemUserPostsPage',
  ({ item }: { item: { eid: string } }) => makePostsPage(last => loadUserPosts(item.eid, last)),
  OwnPostsView,
);
