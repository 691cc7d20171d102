/*
 * Holds the state and the actions of a user's page. The first request loads the user together with
 * the first reviews, and later ones load reviews alone, starting after the last one shown. Events
 * about users and removed posts are applied to the loaded user, and also to a response that was
 * still on its way. A new filter is stored in the state before loading starts, because the
 * requests read it from there. Subscriptions last from mounting to unmounting.
 */
import { mergeSubscriptions, postRemoved, userUpdated } from '../core/appEvents';
import { createNode } from '../core/createNode';
import { nodeIndex } from '../core/nodeIndex';
import { makePagedList } from '../core/pagedList';
import { isSameFilter, logFilter, showFilterOnMap } from '../core/postFilter';
import type { UserPatch } from '../core/postPatches';
import { subscribeToPostList } from '../core/postSubscriptions';
import { toQueryError } from '../core/QueryError';
import { updateRecentlyUsedUser } from '../core/recentlyUsed';
import { requireLogin } from '../core/requireLogin';
import { beginRequest } from '../core/staleRequests';
import { withMissedUpdates } from '../core/withMissedUpdates';
import type { SubscribeTo } from '../core/withMissedUpdates';
import { showMessageAlert } from '../ui/popups/messageAlert';
import { offerChoices } from '../ui/popups/offerChoices';
import type { PostRecord, UserPageRecord, ZoneOrThemeFilter } from '../util/records';
import { follow } from './following';
import { makePostMap } from './makePostMap';
import type { KnownUser } from './ProfileHeader';
import { changeRelation, confirmRelation } from './relations';
import { reportOfUser } from './reportOfUser';
import { shareProfile } from './shareProfile';
import { loadUserPage, loadUserPosts } from './userQueries';
import type { UserPageResponse } from './userQueries';

/**
 * Either `userEid` or `userLogin` is needed to find the user. If both are given, the id wins.
 */
export interface UserPageProps {
  /** A user is identified by id or, in links, by login name. */
  userEid?: string;
  userLogin?: string;
  /** What the previous page already knows about the user. */
  user?: KnownUser;
  selectedZoneOrTheme?: ZoneOrThemeFilter;
  referrer?: object | undefined;
}

interface State {
  isFocused: boolean;
  user: UserPageRecord | null;
  mostActiveZonesOrThemes: ZoneOrThemeFilter[];
  selectedZoneOrTheme: ZoneOrThemeFilter | null;
}

export type UserPageNode = ReturnType<typeof makeUserPage>;

/** Updates the number of followers if the viewer follows or unfollows the user. */
function withPatch(user: UserPageRecord, patch: UserPatch): UserPageRecord {
  // A patch that does not mention `followed` keeps the old value, so the count does not change.
  const { followed = user.followed } = patch;
  // With 5 followers, a change from false to true gives 5 + 1 - 0 = 6. Receiving the same patch
  // again gives 6 + 1 - 1 = 6, so repeated events do not count twice.
  const followersCount = user.followersCount + Number(followed) - Number(user.followed);
  // The patch is spread last, so a count that it brings along replaces the calculated one.
  return { ...user, followersCount, ...patch };
}

/** The deleted post is the viewer's, so only the viewer's page counts one less. */
const withoutOwnPost = (user: UserPageRecord): UserPageRecord =>
  user.eid === nodeIndex.login.state.user?.eid
    ? { ...user, postsCount: user.postsCount - 1 }
    : user;

const subscribeToUser: SubscribeTo<UserPageRecord> = change =>
  mergeSubscriptions(
    userUpdated.subscribe(patch =>
      change(user => (user.eid === patch.eid ? withPatch(user, patch) : user)),
    ),
    postRemoved.subscribe(({ createdAt }) => {
      // Events without `createdAt` leave the count as it is.
      if (createdAt) change(withoutOwnPost);
    }),
  );
/**
 * Lifts a change of the user to the whole response, so the same subscription serves both the
 * loaded state and a pending request.
 */
const subscribeToResponse: SubscribeTo<UserPageResponse> = change =>
  subscribeToUser(update => change(response => ({ ...response, user: update(response.user) })));

export function makeUserPage(props: UserPageProps) {
  const { userEid, userLogin = '' } = props;
  const { actions, routes } = nodeIndex;
  const state: State = {
    isFocused: false,
    user: null,
    mostActiveZonesOrThemes: [],
    selectedZoneOrTheme: props.selectedZoneOrTheme ?? null,
  };
  /** True after a further page has returned no reviews. */
  let isComplete = false;

  // The same request serves the first load, a new filter and a retry, so the user is refreshed
  // each time too.
  async function loadFirst(): Promise<PostRecord[]> {
    const isCurrent = beginRequest();
    // Once a user is loaded, the id is used even if the page was opened by login name.
    const eid = page.state.user?.eid ?? userEid;
    const key = eid === undefined ? { userLogin } : { userEid: eid };
    const response = loadUserPage(key, page.state.selectedZoneOrTheme);
    // If the viewer follows the user while this request runs, the response may still say
    // otherwise. The events from that time are applied to it before it is used.
    const { user, mostActiveZonesOrThemes, posts } = await withMissedUpdates(
      response,
      subscribeToResponse,
    );
    // An outdated response must not overwrite the user or the zones of a newer one. Its posts are
    // still returned to the list that asked for them.
    if (isCurrent()) {
      actions.log('data_loaded:user', { user_eid: user.eid });
      page.setState({ user, mostActiveZonesOrThemes });
      // Tells other subscribers about the fresh record. This page also receives it, but already
      // holds the same values, so its follower count stays right.
      userUpdated.emit(user);
      updateRecentlyUsedUser(user);
    }
    return posts;
  }

  async function loadMore(user_eid: string, after: number): Promise<PostRecord[]> {
    // The filter is read when the request starts, so further pages match the selected filter.
    const posts = await loadUserPosts(user_eid, page.state.selectedZoneOrTheme, after);
    actions.log('data_loaded:user_posts_more', { user_eid, posts_count: posts.length });
    return posts;
  }

  // The functions above refer to `page` before it is assigned. That works because they run later,
  // when something is loaded.
  const page = createNode({
    state,
    map: makePostMap(),
    posts: makePagedList<PostRecord>({
      id: ({ eid }) => eid,
      subscribe: subscribeToPostList,
      // Passed as a function, since the variable changes after the list is made.
      isComplete: () => isComplete,
      onLoaded({ length }, previous) {
        // Assigned on each call rather than just set to true, so a page with reviews under a new
        // filter allows loading more again. An empty page with nothing before it does not count as
        // the end.
        isComplete = length === 0 && previous.length > 0;
      },
      async load(loaded): Promise<PostRecord[]> {
        const { user } = page.state;
        const last = loaded.at(-1);
        try {
          // The `await` is needed: without it, a rejected request would leave the `try` block and
          // never be logged.
          return await (user && last ? loadMore(user.eid, last.no) : loadFirst());
        } catch (error) {
          const event = last ? 'user_posts_more' : 'user_posts';
          actions.log(`data_load_failed:${event}`, { error: toQueryError(error).type });
          // Rethrown after logging, so that the paged list learns of the failure and can show it.
          throw error;
        }
      },
    }),
    // Does nothing until the page is mounted, so unmounting can call it in any case.
    unsubscribe: () => {},

    componentDidMount() {
      actions.log('page_loaded', { user_eid: userEid, user_login: props.userLogin });
      // Subscribed before the first load starts, so no event falls between the two.
      this.unsubscribe = mergeSubscriptions(
        this.posts.subscribeToUpdates(),
        subscribeToUser(update => {
          const { user } = this.state;
          // Before the first response there is no user to update. `withMissedUpdates` covers
          // events from that time.
          if (user) this.setState({ user: update(user) });
        }),
      );
      void this.loadPosts();
    },
    componentWillUnmount() {
      this.unsubscribe();
    },
    componentDidFocus() {
      this.setState({ isFocused: true });
    },
    componentWillUnfocus() {
      this.setState({ isFocused: false });
    },
    scrollUp(): boolean {
      return this.map.scrollUp();
    },

    /** Keeps the previous reviews while the new filter loads, but not after an error. */
    async loadPosts(): Promise<void> {
      await this.posts.fetch();
      const { loadingStatus } = this.posts.state;
      // Any other status means failure. "LOADING" is left alone, because a newer load may then be
      // running, and it keeps the reviews on screen.
      if (loadingStatus !== 'LOADING' && loadingStatus !== 'LOADED') {
        this.posts.setState({ entries: [] });
      }
    },

    toggleZoneOrTheme(filter: ZoneOrThemeFilter): void {
      logFilter('toggled', filter);
      this.showFilter(isSameFilter(this.state.selectedZoneOrTheme, filter) ? null : filter);
    },
    selectZoneOrTheme(filter: ZoneOrThemeFilter): void {
      logFilter('selected', filter);
      this.showFilter(filter);
    },
    showFilter(selectedZoneOrTheme: ZoneOrThemeFilter | null): void {
      // Must come before `loadPosts`, which builds its request from this state.
      this.setState({ selectedZoneOrTheme });
      void this.loadPosts();
      showFilterOnMap(this.map, selectedZoneOrTheme);
    },

    follow(eid: string): void {
      // The check needs the loaded record. Before that, `blockedMe` is undefined and the request
      // goes ahead.
      if (this.state.user?.blockedMe === true) {
        showMessageAlert('차단됨', '나를 차단한 사용자는 팔로우할 수 없습니다.');
      } else {
        void follow(eid);
      }
    },

    showActions(): void {
      const { user } = this.state;
      if (!user) return;
      const eventParams = { user_eid: user.eid };
      // The labels of muting and blocking depend on the current state, while `option` keeps one
      // fixed text for both directions. Starting either asks for confirmation, and undoing it
      // takes effect directly.
      const choices = [
        { label: '프로필 공유', run: () => shareProfile(user.login) },
        {
          option: '뮤트하기',
          label: user.muted ? '뮤트 해제하기' : '뮤트하기',
          run: ifLoggedIn(() =>
            user.muted ? void changeRelation('unmute', user) : confirmRelation('mute', user),
          ),
        },
        {
          option: '차단하기',
          label: user.blocked ? '차단 해제하기' : '차단하기',
          run: ifLoggedIn(() =>
            user.blocked ? void changeRelation('unblock', user) : confirmRelation('block', user),
          ),
        },
        {
          label: '신고하기',
          run: ifLoggedIn(() => routes.showReportUser({ report: reportOfUser(user) })),
        },
      ];
      actions.log('action_sheet_displayed:action', {
        options: ['프로필 공유', '신고하기'],
        ...eventParams,
      });
      offerChoices({ choices, event: 'action', eventParams });
    },
  });
  return page;
}

/**
 * The login is checked when the choice is picked, not when the sheet opens, so visitors can still
 * see the choices and share the profile.
 */
const ifLoggedIn = (action: () => void) => () => {
  if (requireLogin()) action();
};
