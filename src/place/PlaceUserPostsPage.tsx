import { definePage } from '../core/definePage';
import { makePostsPage } from '../post/makePostsPage';
import { OwnPostsView } from '../subject/OwnPostsView';
import { loadUserPosts } from './placeQueries';

export const PlaceUserPostsPage = definePage(
  'PlaceUserPostsPage',
  ({ place }: { place: { eid: string } }) => makePostsPage(last => loadUserPosts(place.eid, last)),
  OwnPostsView,
);
