import { actions } from '../core/actionsNode';
import { mergeSubscriptions } from '../core/appEvents';
import { pendingWrites } from '../core/pendingWrites';
import type { RefreshOptions } from '../core/refreshOptions';
import { beginRequest } from '../core/staleRequests';
import { shuffleArray, uniqueItemsArray } from '../util/lists';
import { makeRequestHandler } from './feedRequests';
import { timeline } from './timelineNode';
import {
  loadFollowingsPosts,
  loadMoreFollowingsPosts,
  loadNewFollowingsPosts,
  reportSeenPost,
} from './timelineQueries';

const handleRequest = makeRequestHandler('isFetchingFollowingsPosts');

/** The number of posts above the recommended users. */
const USERS_AT = 2;

const isBusy = () => timeline.state.isFetchingFollowingsPosts || pendingWrites.isPosting();

const offset = () => timeline.followingsPostsListRef.current?.offset() ?? 0;

/** The posts of the users whom the viewer follows; a part of the `timeline` node. */
export const followingsFeed = {
  /** The newest post that the app has reported to the server as seen. */
  lastCheckedFollowingsPostEid: null as string | null,
  /** Such a report is being sent. */
  isResettingFollowingsNewPostsCount: false,

  fetchFollowingsPosts(): void {
    timeline.setState({ followingsPostsLoadingStatus: 'LOADING' });
    void handleRequest(
      loadFollowingsPosts(),
      feed => {
        actions.log('data_loaded:timeline_posts', { count: feed.followingsPosts.length });
        return {
          ...feed,
          followingsPostsLoadingStatus: 'LOADED',
          followingsRecommendedUsersIndex: USERS_AT,
        };
      },
      ({ type, message }) => {
        actions.log('data_load_failed:timeline_posts', { error: type });
        return { followingsPostsLoadingStatus: type, followingsPostsErrorStatusMessage: message };
      },
    );
  },

  fetchMoreFollowingsPosts(): void {
    const last = timeline.state.followingsPosts.at(-1);
    if (!last || isBusy()) return;
    void handleRequest(
      loadMoreFollowingsPosts(last).then(more => ({ followingsPosts: more })),
      ({ followingsPosts: more }) => {
        actions.log('data_loaded:timeline_posts_more', { count: more.length });
        return {
          followingsPosts: uniqueItemsArray([...timeline.state.followingsPosts, ...more]),
        };
      },
      ({ type }) => actions.log('data_load_failed:timeline_posts_more', { error: type }),
    );
  },

  /** Adds newer posts at the top. `background`: a push notification has arrived in the background. */
  fetchNewFollowingsPosts(options: RefreshOptions & { background?: boolean } = {}): void {
    const { background = false, callback, failed } = options;
    const [newest] = timeline.state.followingsPosts;
    if (!newest || isBusy()) {
      callback?.();
      return;
    }
    void handleRequest(
      loadNewFollowingsPosts(newest, background),
      ({ followingsPosts: posts, followingsRecommendedUsers }) => {
        const { state } = timeline;
        const count = posts.length;
        if (count > 0) actions.log('data_loaded:timeline_posts_new', { count });
        return {
          followingsPosts: [...posts, ...state.followingsPosts],
          newFollowingsPostsCount: state.newFollowingsPostsCount + count,
          followingsRecommendedUsers,
          // If the list is scrolled, the users stay before the same post.
          followingsRecommendedUsersIndex:
            offset() <= 0 ? USERS_AT : state.followingsRecommendedUsersIndex + count,
        };
      },
      error => {
        actions.log('data_load_failed:timeline_posts_new', { error: error.type });
        failed?.(error);
      },
    ).then(callback);
  },

  /** Shows a review that the viewer has just sent on top of the feed, as soon as no other request runs. */
  showOwnPost(): void {
    const isCurrent = beginRequest();
    const unsubscribe = mergeSubscriptions(
      pendingWrites.subscribe(loadWhenIdle),
      timeline.subscribe(loadWhenIdle),
    );
    loadWhenIdle();
    function loadWhenIdle() {
      if (isBusy()) return;
      unsubscribe();
      if (!isCurrent()) return;
      // A feed that has failed to load has to load completely, or the review would not be visible.
      const { followingsPosts, followingsPostsLoadingStatus } = timeline.state;
      const isLoaded = followingsPosts.length > 0 && followingsPostsLoadingStatus === 'LOADED';
      if (isLoaded) timeline.fetchNewFollowingsPosts();
      else timeline.fetchFollowingsPosts();
    }
  },

  /** Marks the newest post as seen. Posts that arrive during the request still count as new. */
  resetNewFollowingsPostsCount(): void {
    const { followingsPosts, newFollowingsPostsCount } = timeline.state;
    const [newest] = followingsPosts;
    if (!newest || timeline.isResettingFollowingsNewPostsCount) return;
    if (newest.eid === timeline.lastCheckedFollowingsPostEid) {
      if (newFollowingsPostsCount > 0) timeline.setState({ newFollowingsPostsCount: 0 });
      return;
    }
    const isCurrent = beginRequest();
    timeline.isResettingFollowingsNewPostsCount = true;
    reportSeenPost(newest.eid).then(
      () => {
        if (!isCurrent()) return;
        timeline.isResettingFollowingsNewPostsCount = false;
        timeline.lastCheckedFollowingsPostEid = newest.eid;
        const newerPostsCount = timeline.state.followingsPosts.findIndex(
          ({ eid }) => eid === newest.eid,
        );
        timeline.setState({ newFollowingsPostsCount: Math.max(0, newerPostsCount) });
      },
      () => {
        // The next call reports it again.
        if (isCurrent()) timeline.isResettingFollowingsNewPostsCount = false;
      },
    );
  },

  /** A list that is not rendered yet starts at its top. */
  resetNewFollowingsPostsCountIfScrollOffsetIsZero(): void {
    if (offset() < 20) timeline.resetNewFollowingsPostsCount();
  },

  /** Shows the recommended users in a new order when the viewer returns to the tab. */
  shuffleFollowingsRecommendedUsers(): void {
    if (isBusy()) return;
    const followingsRecommendedUsers = shuffleArray([...timeline.state.followingsRecommendedUsers]);
    timeline.setState({ followingsRecommendedUsers });
    timeline.followingsRecommendedUsersScrollRef.current?.scrollTo(0);
  },
};
