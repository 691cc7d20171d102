/*
 * Defines a page of posts about one place. Its `eid` selects both the posts to load, continued
 * after `last`, and the post events to follow.
 */
import { definePage } from '../core/definePage';
import { subscribeToPostsAbout } from '../core/postSubscriptions';
import { makePostsPage } from '../post/makePostsPage';
import { OwnPostsView } from '../subject/OwnPostsView';
import { loadUserPosts } from './placeQueries';

export const PlaceUserPostsPage = definePage(
  'PlaceUserPostsPage',
  ({ place: { eid } }: { place: { eid: string } }) =>
    makePostsPage(last => loadUserPosts(eid, last), {}, subscribeToPostsAbout(eid)),
  OwnPostsView,
);
