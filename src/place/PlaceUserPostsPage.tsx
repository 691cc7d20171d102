import { definePage } from '../core/definePage';
import { makeOwnPostsPage, OwnPostsView } from '../subject/ownPosts';
import { loadUserPosts } from './placeQueries';

export const PlaceUserPostsPage = definePage(
  'PlaceUserPostsPage',
  ({ place }: { place: { eid: string } }) =>
    makeOwnPostsPage(last => loadUserPosts(place.eid, last)),
  OwnPostsView,
);
