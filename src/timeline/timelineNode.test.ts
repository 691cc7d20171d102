import type { ListHandle } from '../core/ListHandle';
import { server } from '../core/testing';
import { login } from '../core/loginNode';
import { map } from '../core/mapNode';
import { placeUpdated, postUpdated, postRemoved, userUpdated } from '../core/appEvents';
import { resetNodes } from '../core/resetNodes';
import { pendingWrites } from '../core/pendingWrites';
import { follow as followUser } from '../profile/following';
import type { LoginUserRecord, PostRecord } from '../util/records';
import { makeTimelinePage } from './makeTimelinePage';
import { timeline } from './timelineNode';

const hongdae = { latitude: 37.556, longitude: 126.923 };
const jongno = { latitude: 37.57, longitude: 126.98 };
const mapo = { eid: 'z1', name: '마포' };
const gangnam = { eid: 'z2', name: '강남' };

const posts = (...eids: string[]) =>
  eids.map(eid => ({
    eid,
    tid: `tid ${eid}`,
    user: { eid: `${eid}'s author` },
    rating2: 4,
    createdAt: '2024-05-01',
    likesCount: 1,
  }));

const inZone = (...eids: string[]) => ({
  randomRecentlyPopularPlaces: [],
  recommendedUsers: [],
  posts: posts(...eids),
});
const zone = (...eids: string[]) => ({ zones: { zone: inZone(...eids) } });
const everybody = (...eids: string[]) => ({ home: { posts: posts(...eids) } });
const aboutItems = (...eids: string[]) => ({
  themes: { recentlyUpdatedThemes: [], largeTheme: null },
  items: { posts: posts(...eids) },
});
const around = (largeZone: typeof mapo | null, ...eids: string[]) => ({
  timeline: { eventBanners: [{ eid: 'b1' }] },
  map: {
    cell: {
      nearbyLargeZones: [mapo, gangnam],
      largeZone: largeZone && { ...largeZone, ...inZone(...eids) },
    },
  },
});
const followings = (...eids: string[]) => ({
  timeline: { favoriteZones: [], recommendedUsers: [], newCount: 0, posts: posts(...eids) },
});

const respond = (queryPart: string, data: object) => server.take(queryPart).respondWith(data);
const fail = (queryPart: string) => server.take(queryPart).end('error');

/** A list at this scroll position, as far as the node can tell. */
const scrollTo = (offset: number) => ({ current: { offset: () => offset } as ListHandle });

/** Loads these posts into the feed of the followed users. */
async function loadFollowings(...eids: string[]) {
  timeline.fetchFollowingsPosts();
  await respond('favoriteZones', followings(...eids));
}
async function loadAll(...eids: string[]) {
  timeline.fetchAllPosts('all');
  await respond('home', everybody(...eids));
}

/** Opens the tab with the feed of the followed users. */
function openFollowings() {
  timeline.setState({ mode: 'followings', allPostsLoadingStatus: 'LOADED' });
  const page = makeTimelinePage();
  page.componentDidMount();
  page.componentDidFocus();
  return page;
}

const done = jest.fn();

beforeEach(() => {
  resetNodes();
  jest.useFakeTimers({ doNotFake: ['setImmediate'], now: new Date('2024-05-02') });
  done.mockClear();
  server.requests = [];
  map.setState({ centerCoordinate: hongdae });
  timeline.allPostsListRef = scrollTo(0);
  timeline.followingsPostsListRef = scrollTo(0);
});

/** The final state of the tab. It never keeps loading. */
interface End {
  all?: string[];
  followings?: string[];
  state?: object;
}

const sequences: [name: string, steps: () => Promise<void>, end: End][] = [
  [
    'without a large zone nearby, the first feed is that of everybody',
    async () => {
      timeline.loadAllPosts();
      await respond('largeZone', around(null));
      await respond('home', everybody('a'));
    },
    {
      all: ['a'],
      state: { allPostsType: 'all', allPostsZone: null, eventBanners: [{ eid: 'b1' }] },
    },
  ],
  [
    'if several chips are pressed quickly, only the last one counts',
    async () => {
      timeline.fetchAllPosts('zone', mapo);
      timeline.fetchAllPosts('item');
      timeline.fetchAllPosts('zone', gangnam);
      const first = server.take('z1');
      await respond('z2', zone('c'));
      await fail('themes');
      await first.respondWith(zone('a'));
    },
    { all: ['c'], state: { allPostsType: 'zone', allPostsZone: gangnam } },
  ],
  [
    'a feed selected during the first load stays; banners and zones of the first load are still shown',
    async () => {
      timeline.loadAllPosts();
      timeline.fetchAllPosts('all');
      await respond('home', everybody('b'));
      await respond('largeZone', around(mapo, 'a'));
    },
    {
      all: ['b'],
      state: {
        allPostsType: 'all',
        eventBanners: [{ eid: 'b1' }],
        nearbyLargeZones: [mapo, gangnam],
        largeZone: mapo,
      },
    },
  ],
  [
    'selecting a feed replaces a pull to refresh, which ends without an error',
    async () => {
      await loadAll('a');
      timeline.fetchNewAllPosts({ callback: done, failed: done });
      const refresh = server.take('home');
      timeline.fetchAllPosts('item');
      await respond('themes', aboutItems('i'));
      await refresh.end('timeout');
      expect(done.mock.calls).toEqual([[]]);
    },
    { all: ['i'] },
  ],
  [
    'the next page is added only to the feed that requested it, and no other request starts meanwhile',
    async () => {
      await loadAll('a', 'b');
      timeline.fetchMoreAllPosts();
      timeline.fetchMoreAllPosts();
      timeline.fetchNewAllPosts({ callback: done });
      expect(done).toHaveBeenCalledTimes(1);
      const more = server.take('tid b');
      expect(server.waiting()).toBe(0);
      timeline.fetchAllPosts('zone', mapo);
      await respond('z1', zone('z'));
      await more.respondWith(everybody('c'));
      timeline.fetchMoreAllPosts();
      await respond('tid z', zone('z', 'y')); // no post is listed twice
    },
    { all: ['z', 'y'] },
  ],
  [
    'a failed pull to refresh reports the error and keeps the posts',
    async () => {
      timeline.fetchAllPosts('item');
      await respond('themes', aboutItems('i'));
      timeline.fetchNewAllPosts({ callback: done, failed: ({ type }) => void done(type) });
      await fail('themes');
      expect(done.mock.calls).toEqual([['NETWORK_ERROR'], []]);
    },
    { all: ['i'], state: { allPostsLoadingStatus: 'LOADED' } },
  ],
  [
    'following a user while the feed loads reloads it with the posts of that user',
    async () => {
      timeline.fetchFollowingsPosts();
      const before = server.take('favoriteZones');
      const following = login.follow('u2');
      await respond('follow(', { users: { follow: { success: true } } });
      await following;
      timeline.fetchFollowingsPosts();
      await respond('favoriteZones', followings('his'));
      await before.respondWith(followings());
    },
    { followings: ['his'] },
  ],
  [
    'following users from the other feed reloads this one until it contains a post of one of them',
    async () => {
      login.setState({ user: { eid: "own's author" } as LoginUserRecord });
      await loadFollowings();
      for (const post of ['own', 'his', null]) {
        void followUser('u2', { isFromOtherFeed: true });
        // oxlint-disable-next-line no-await-in-loop -- the second follows the first
        await respond('follow(', { users: { follow: { success: true } } });
        // oxlint-disable-next-line no-await-in-loop
        if (post !== null) await respond('favoriteZones', followings(post));
      }
    },
    { followings: ['his'] },
  ],
  [
    'likes and deletions are kept while feeds load',
    async () => {
      timeline.fetchAllPosts('all');
      timeline.fetchFollowingsPosts();
      postUpdated.emit({ eid: 'a', liked: true, likesCount: 2 });
      postRemoved.emit({ eid: 'b' });
      await respond('home', everybody('a', 'b'));
      await respond('favoriteZones', followings('b', 'c', 'a'));
      expect(timeline.state.followingsPosts[1]).toMatchObject({ liked: true, likesCount: 2 });
    },
    { all: ['a'], followings: ['c', 'a'] },
  ],
  [
    'a feed with only one post left after a deletion reloads',
    async () => {
      await loadAll('a', 'b');
      await loadFollowings('a', 'b', 'c');
      postRemoved.emit({ eid: 'a' });
      await respond('home', everybody('b', 'older'));
    },
    { all: ['b', 'older'], followings: ['b', 'c'] },
  ],
  [
    'the posts of a muted user disappear from both feeds at once',
    async () => {
      await loadAll('a', 'b');
      await loadFollowings('a', 'b', 'c');
      userUpdated.emit({ eid: "a's author", muted: true });
      await respond('home', everybody('b', 'older'));
    },
    { all: ['b', 'older'], followings: ['b', 'c'] },
  ],
  [
    'a review sent while the feed loads appears on top of it',
    async () => {
      await loadFollowings('a');
      timeline.fetchFollowingsPosts();
      const upload = new Promise<void>(resolve => {
        done.mockImplementationOnce(resolve);
      });
      const sent = pendingWrites.track('posts', upload);
      timeline.showOwnPost();
      await respond('favoriteZones', followings('b', 'a'));
      expect(server.waiting()).toBe(0);
      done();
      await sent;
      await respond('tid b', followings('mine'));
    },
    { followings: ['mine', 'b', 'a'] },
  ],
  [
    'a review sent while the feed fails to load reloads the feed',
    async () => {
      await loadFollowings('a');
      timeline.fetchFollowingsPosts();
      timeline.showOwnPost();
      await fail('favoriteZones');
      await respond('favoriteZones', followings('mine', 'a'));
    },
    { followings: ['mine', 'a'] },
  ],
  [
    'a first review fills an empty feed',
    async () => {
      await loadFollowings();
      timeline.showOwnPost();
      await respond('favoriteZones', followings('mine'));
    },
    { followings: ['mine'] },
  ],
  [
    'a logout ends a pull to refresh and removes the posts of the previous user',
    async () => {
      await loadFollowings('a');
      timeline.fetchNewFollowingsPosts({ callback: done, failed: done });
      timeline.showOwnPost();
      const refresh = server.take('tid a');
      resetNodes();
      await refresh.respondWith(followings('b'));
      expect(done.mock.calls).toEqual([[]]);
      await loadFollowings();
    },
    { followings: [] },
  ],
  [
    'the location reloads the feed if no feed was selected yet',
    async () => {
      timeline.loadAllPosts();
      timeline.mapMovedToUser(jongno);
      const first = server.take(`latitude: ${hongdae.latitude}`);
      await respond(`latitude: ${jongno.latitude}`, around(gangnam, 'b'));
      await first.respondWith(around(mapo, 'a'));
    },
    { all: ['b'], state: { largeZone: gangnam } },
  ],
  [
    'the location does not change a feed that was scrolled or selected',
    async () => {
      timeline.loadAllPosts();
      await respond('largeZone', around(mapo, 'a'));
      timeline.allPostsListRef = scrollTo(300);
      timeline.mapMovedToUser(jongno);
      timeline.allPostsListRef = scrollTo(0);
      await loadAll('b');
      timeline.mapMovedToUser(jongno);
    },
    { all: ['b'] },
  ],
  [
    'new posts at the top of the visible list count as seen, and are reported one at a time',
    async () => {
      const page = openFollowings();
      await loadFollowings('a');
      timeline.fetchNewFollowingsPosts();
      await respond('tid a', followings('b'));
      const first = server.take('checked(lastCheckedPostEid: \\"b\\")');
      timeline.fetchNewFollowingsPosts();
      await respond('tid b', followings('c'));
      page.followingsScrolled(10);
      expect(server.waiting()).toBe(0);
      await first.respondWith({ timeline: { checked: true } });
      await respond('checked(lastCheckedPostEid: \\"c\\")', { timeline: { checked: true } });
      page.componentWillUnmount();
    },
    { followings: ['c', 'b', 'a'], state: { newFollowingsPostsCount: 0 } },
  ],
  [
    'new posts above the scroll position stay new, and the recommended users keep their place',
    async () => {
      const page = openFollowings();
      timeline.followingsPostsListRef = scrollTo(500);
      await loadFollowings('a');
      timeline.fetchNewFollowingsPosts();
      await respond('tid a', followings('d', 'c', 'b'));
      page.followingsScrolled(60);
      page.componentWillUnmount();
    },
    {
      followings: ['d', 'c', 'b', 'a'],
      state: { newFollowingsPostsCount: 3, followingsRecommendedUsersIndex: 5 },
    },
  ],
  [
    'posts in a hidden list do not count as seen',
    async () => {
      const page = openFollowings();
      page.componentDidUnfocus();
      await loadFollowings('a');
      timeline.fetchNewFollowingsPosts();
      await respond('tid a', followings('b'));
      page.followingsScrolled(0);
      page.componentWillUnmount();
    },
    { followings: ['b', 'a'], state: { newFollowingsPostsCount: 1 } },
  ],
];

const eids = (list: PostRecord[]) => list.map(({ eid }) => eid);

test.each(sequences)('%s', async (_, steps, { all = [], followings: followed, state = {} }) => {
  await steps();
  expect(eids(timeline.state.allPosts)).toEqual(all);
  expect(eids(timeline.state.followingsPosts)).toEqual(followed ?? []);
  expect(timeline.state).toMatchObject({
    ...state,
    isFetchingAllPosts: false,
    isFetchingFollowingsPosts: false,
  });
  if (followed) expect(timeline.state.followingsPostsLoadingStatus).toBe('LOADED');
  expect(timeline.state.allPostsLoadingStatus).not.toBe('LOADING');
  expect(server.waiting()).toBe(0);
});

const info = (likesCount: number) => ({ timeline: { postInfo: { likesCount, commentsCount: 7 } } });
const likes = () => timeline.state.allPosts[0]!.likesCount;

const popular = () => timeline.state.randomRecentlyPopularPlaces[0];

test('updates apply to a popular place and its latest review, also while they load', async () => {
  timeline.fetchAllPosts('zone', mapo);
  placeUpdated.emit({ eid: 'p1', name: '한강식당' });
  const [recentPost] = posts('a');
  const randomRecentlyPopularPlaces = [{ eid: 'p1', name: '강변식당', recentPost }];
  await respond('z1', { zones: { zone: { ...inZone(), randomRecentlyPopularPlaces } } });
  expect(popular()).toMatchObject({ name: '한강식당', recentPost: { likesCount: 1 } });
  postUpdated.emit({ eid: 'a', likesCount: 2 });
  userUpdated.emit({ eid: "a's author", name: '한소담' });
  expect(popular()).toMatchObject({ recentPost: { likesCount: 2, user: { name: '한소담' } } });
  const { randomRecentlyPopularPlaces: unchanged } = timeline.state;
  postUpdated.emit({ eid: 'elsewhere', likesCount: 2 });
  expect(timeline.state.randomRecentlyPopularPlaces).toBe(unchanged); // or all cards would render again
  postRemoved.emit({ eid: 'a' });
  expect(popular()).toMatchObject({ name: '한강식당', recentPost: null });
});

test('outdated counts of a post are loaded again', async () => {
  await loadAll('a');
  const [post] = timeline.state.allPosts;
  const lookAgain = () => {
    jest.advanceTimersByTime(300_001);
    timeline.postsShown([{ item: post! }]);
  };

  jest.advanceTimersByTime(299_000);
  timeline.postsShown([{ item: post! }]);
  expect(server.waiting()).toBe(0);
  lookAgain();
  await respond('postInfo', info(5));
  expect(likes()).toBe(5);

  lookAgain();
  postUpdated.emit({ eid: 'a', likesCount: 6 });
  await respond('postInfo', info(5));
  expect(likes()).toBe(6);

  lookAgain();
  await fail('postInfo');
  timeline.postsShown([{ item: post! }]);
  await respond('postInfo', info(8));
  expect(likes()).toBe(8);
});
