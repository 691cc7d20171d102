import { definePage } from '../core/definePage';
import { newsOfPostsAbout } from '../core/newsOfPosts';
import { makePostsPage } from '../post/makePostsPage';
import { OwnPostsView } from '../subject/OwnPostsView';
import { loadUserPosts } from './itemQueries';

export const ItemUserPostsPage = definePage(
  'ItemUserPostsPage',
  ({ item: { eid } }: { item: { eid: string } }) =>
    makePostsPage(last => loadUserPosts(eid, last), {}, newsOfPostsAbout(eid)),
  OwnPostsView,
);
