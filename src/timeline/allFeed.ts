import { actions } from '../core/actionsNode';
import { CENTRAL_SEOUL, map } from '../core/mapNode';
import { pendingWrites } from '../core/pendingWrites';
import type { RefreshOptions } from '../core/refreshOptions';
import { latestOnly } from '../core/staleRequests';
import { uniqueItemsArray } from '../util/lists';
import type { Coordinate } from '../util/records';
import { makeRequestHandler } from './feedRequests';
import { timeline } from './timelineNode';
import { loadFeed, loadFeedAround, loadMoreOfFeed } from './timelineQueries';
import type { FeedType, FirstPage, Surroundings, Zone } from './timelineQueries';

const handleRequest = makeRequestHandler('isFetchingAllPosts');
const beginSurroundingsRequest = latestOnly();

/** The surroundings depend only on the map, so they are stored even if another feed was selected since. */
async function loadSurroundings(center: Coordinate): Promise<Surroundings & FirstPage> {
  const isCurrent = beginSurroundingsRequest();
  const { surroundings, firstPage } = await loadFeedAround(center);
  if (isCurrent()) timeline.setState(surroundings);
  return { ...surroundings, ...(firstPage ?? (await loadFeed('all', null))) };
}

function logLoaded(type: FeedType, zone: Zone | null, { allPosts }: FirstPage) {
  actions.log('data_loaded:all_timeline_posts', {
    posts_type: type,
    ...(zone && { post_zone_eid: zone.eid }),
    count: allPosts.length,
  });
}

/** The feed of a zone, of everybody, or about items; a part of the `timeline` node. */
export const allFeed = {
  /**
   * True until the user selects a feed. Until then it is reloaded if the map moves to the user's location.
   */
  followsMap: true,

  /** Loads the feed of the large zone around the map's centre; without such a zone, that of everybody. */
  loadAllPosts(center: Coordinate | null = map.state.centerCoordinate): void {
    timeline.setState({ allPostsLoadingStatus: 'LOADING' });
    void handleRequest(
      loadSurroundings(center ?? CENTRAL_SEOUL),
      feed => {
        const { s2r18Index, largeZone } = feed;
        actions.log('data_loaded:all_timeline_posts', {
          s2r18_index: s2r18Index,
          large_zone_eid: largeZone?.eid ?? null,
        });
        return {
          ...feed,
          allPostsType: largeZone ? 'zone' : 'all',
          allPostsZone: largeZone,
          allPostsLoadingStatus: 'LOADED',
          allPostsLoadedAt: new Date(),
        };
      },
      ({ type, message }) => {
        actions.log('data_load_failed:all_timeline_posts', { error: type });
        return { allPostsLoadingStatus: type, allPostsErrorStatusMessage: message };
      },
    );
  },

  /** The phone has found its location after the start, and the map has moved there. */
  mapMovedToUser(location: Coordinate): void {
    const { allPostsLoadingStatus } = timeline.state;
    const isScrolled = (timeline.allPostsListRef.current?.offset() ?? 0) > 0;
    if (allPostsLoadingStatus === 'NOT_LOADED' || !timeline.followsMap || isScrolled) return;
    timeline.loadAllPosts(location);
  },

  /** Switches to the given feed. The type "zone" needs a `zone`. */
  fetchAllPosts(type: FeedType | null, zone: Zone | null = null): void {
    if (!type) return;
    timeline.followsMap = false;
    timeline.setState({ allPostsLoadingStatus: 'LOADING', allPostsType: type, allPostsZone: zone });
    void handleRequest(
      loadFeed(type, zone),
      feed => {
        logLoaded(type, zone, feed);
        return { ...feed, allPostsLoadingStatus: 'LOADED', allPostsLoadedAt: new Date() };
      },
      error => ({
        allPostsLoadingStatus: error.type,
        allPostsErrorStatusMessage: error.message,
      }),
    );
  },

  fetchMoreAllPosts(): void {
    const { allPosts, allPostsType: type, allPostsZone: zone, isFetchingAllPosts } = timeline.state;
    const last = allPosts.at(-1);
    if (!last || !type || isFetchingAllPosts) return;
    void handleRequest(
      loadMoreOfFeed(type, zone, last).then(more => ({ allPosts: more })),
      ({ allPosts: more }) => {
        actions.log('data_loaded:all_timeline_posts', {
          post_type: type,
          ...(zone && { post_zone_eid: zone.eid }),
          count: more.length,
        });
        return { allPosts: uniqueItemsArray([...timeline.state.allPosts, ...more]) };
      },
      () => {}, // scrolling near the end again retries
    );
  },

  /** Reloads the feed. The current posts stay until the new ones have arrived, and after a failure. */
  fetchNewAllPosts({ callback, failed }: RefreshOptions = {}): void {
    const { allPostsType: type, allPostsZone: zone, isFetchingAllPosts } = timeline.state;
    if (!type || isFetchingAllPosts || pendingWrites.isPosting()) {
      callback?.();
      return;
    }
    void handleRequest(
      loadFeed(type, zone),
      feed => {
        logLoaded(type, zone, feed);
        return { ...feed, allPostsLoadedAt: new Date() };
      },
      error => failed?.(error),
    ).then(callback);
  },
};
