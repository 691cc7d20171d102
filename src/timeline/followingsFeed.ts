import { actions } from '../core/actionsNode';
import { mergeSubscriptions } from '../core/appEvents';
import { pendingWrites } from '../core/pendingWrites';
import type { RefreshOptions } from '../core/refreshOptions';
import { beginRequest } from '../core/staleRequests';
import { shuffleArray, uniqueItemsArray } from '../util/lists';
import { makeRequests } from './feedRequests';
import { timeline } from './timelineNode';
import {
  loadFollowingsPosts,
  loadMoreFollowingsPosts,
  loadNewFollowingsPosts,
  reportSeenPost,
} from './timelineQueries';

const ask = makeRequests('isFetchingFollowingsPosts');

/** The posts before which the recommended users stand, counted from the newest. */
const USERS_AT = 2;

const isBusy = () => timeline.state.isFetchingFollowingsPosts || pendingWrites.isPosting();

const offset = () => timeline.followingsPostsListRef.current?.offset() ?? 0;

/** The posts of the people whom the viewer follows; a part of the `timeline` node. */
export const followingsFeed = {
  /** The newest post of which the server knows that the viewer has seen it. */
  lastCheckedFollowingsPostEid: null as string | null,
  /** It is being told of one. */
  isResettingFollowingsNewPostsCount: false,

  fetchFollowingsPosts(): void {
    timeline.setState({ followingsPostsLoadingStatus: 'LOADING' });
    void ask(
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
    void ask(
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

  /** Puts what is newer in front. `background`: a push has come while nobody looks at the app. */
  fetchNewFollowingsPosts(options: RefreshOptions & { background?: boolean } = {}): void {
    const { background = false, callback, failed } = options;
    const [newest] = timeline.state.followingsPosts;
    if (!newest || isBusy()) {
      callback?.();
      return;
    }
    void ask(
      loadNewFollowingsPosts(newest, background),
      ({ followingsPosts: posts, followingsRecommendedUsers }) => {
        const { state } = timeline;
        const count = posts.length;
        if (count > 0) actions.log('data_loaded:timeline_posts_new', { count });
        return {
          followingsPosts: [...posts, ...state.followingsPosts],
          newFollowingsPostsCount: state.newFollowingsPostsCount + count,
          followingsRecommendedUsers,
          // Whoever has scrolled keeps them where they were, before the same post.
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

  /** The viewer has sent a review: it comes on top as soon as nothing is in the way. */
  showOwnPost(): void {
    const isCurrent = beginRequest();
    const stop = mergeSubscriptions(pendingWrites.subscribe(look), timeline.subscribe(look));
    look();
    function look() {
      if (isBusy()) return;
      stop();
      if (!isCurrent()) return;
      // Over a feed that has failed to load nobody would see it.
      const { followingsPosts, followingsPostsLoadingStatus } = timeline.state;
      const isThere = followingsPosts.length > 0 && followingsPostsLoadingStatus === 'LOADED';
      if (isThere) timeline.fetchNewFollowingsPosts();
      else timeline.fetchFollowingsPosts();
    }
  },

  /** The viewer has seen the newest post. Those that come while the server is told stay new. */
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
        const cameSince = timeline.state.followingsPosts.findIndex(({ eid }) => eid === newest.eid);
        timeline.setState({ newFollowingsPostsCount: Math.max(0, cameSince) });
      },
      () => {
        // The next look at the list tells the server again.
        if (isCurrent()) timeline.isResettingFollowingsNewPostsCount = false;
      },
    );
  },

  /** A list that is still to be drawn begins at its top. */
  resetNewFollowingsPostsCountIfScrollOffsetIsZero(): void {
    if (offset() < 20) timeline.resetNewFollowingsPostsCount();
  },

  /** Whoever comes back to the tab sees new faces first. */
  shuffleFollowingsRecommendedUsers(): void {
    if (isBusy()) return;
    const followingsRecommendedUsers = shuffleArray([...timeline.state.followingsRecommendedUsers]);
    timeline.setState({ followingsRecommendedUsers });
    timeline.followingsRecommendedUsersScrollRef.current?.scrollTo(0);
  },
};
