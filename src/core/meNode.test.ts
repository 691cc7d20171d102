import { server } from './testing';
import type { LoginUserRecord, ZoneOrThemeFilter } from '../util/records';
import { login } from './loginNode';
import { me } from './meNode';
import { subscribeToPosts } from './postSubscriptions';

const filter = (eid: string) =>
  ({
    type: 'zone',
    eid,
    zoomLevel: 14,
    location: { latitude: 37.5, longitude: 127 },
  }) as ZoneOrThemeFilter;
const response = (...posts: string[]) => ({
  user: {
    postsCount: 9,
    mostActiveZonesOrThemes: [],
    posts: posts.map((eid, no) => ({
      eid,
      no,
      createdAt: '2024-05-01',
      user: { name: '옛 이름' },
    })),
  },
});
const shown = () => me.state.posts.map(({ eid }) => eid);

beforeEach(() => {
  server.requests = [];
  me.resetData();
  login.setState({ user: { eid: 'u1', name: '새 이름' } as LoginUserRecord });
});

test('loads the first and the next page, and applies changes to the posts', async () => {
  me.fetchPosts();
  me.fetchPosts();
  expect(server.waiting()).toBe(1);
  await server.take('user(').respondWith(response('a', 'b'));
  me.fetchMorePosts();
  const more = server.take('after: 1');
  await more.respondWith(response('c'));
  expect(shown()).toEqual(['a', 'b', 'c']);
  expect(me.state.posts[0]!.user.name).toBe('새 이름');

  const [first, second] = me.state.posts;
  me.updatePostStatus({ ...first!, liked: true });
  expect(me.state.posts[0]).toMatchObject({ liked: true });
  expect(me.state.posts[1]).toBe(second);
  me.removePost({ eid: 'b' });
  me.removePost({ eid: 'b' });
  expect(shown()).toEqual(['a', 'c']);
  expect(me.state.postsCount).toBe(8);
  me.removePost({ eid: 'too old to be loaded', createdAt: new Date() });
  expect(me.state.postsCount).toBe(7);
});

test("a new name appears on all of the viewer's posts, and on nobody else's", () => {
  const own = { eid: 'a', user: { eid: 'u1', name: '옛 이름' } };
  const other = { eid: 'b', user: { eid: 'u2', name: '도윤' } };
  let posts = [own, other];
  const stop = subscribeToPosts<typeof own>(update => (posts = update(posts)));
  me.updatePostsUser();
  stop();
  expect(posts[0]).toMatchObject({ eid: 'a', user: { name: '새 이름' } });
  expect(posts[1]).toBe(other);
});

test('a filter selected during a load starts a new request immediately', async () => {
  const goToLocationAndZoom = jest.fn();
  me.mapAndSheetRef.current = { goToLocationAndZoom, scrollUp: () => false };
  me.fetchPosts();
  const old = server.take('user(');
  me.toggleZoneOrTheme(filter('z1'));
  expect(goToLocationAndZoom).toHaveBeenCalledWith({ latitude: 37.5, longitude: 127 }, 14);
  await old.respondWith(response('a'));
  expect(me.state).toMatchObject({ posts: [], isFetching: true });
  await server.take('zoneEid: \\"z1\\"').respondWith(response('b'));
  expect(shown()).toEqual(['b']);

  me.toggleZoneOrTheme(filter('z1')); // removes the filter again
  await server.take('posts(first: 10)').end('error');
  expect(me.state).toMatchObject({
    selectedZoneOrTheme: null,
    posts: [], // the posts of the zone would look like all posts
    loadingStatus: 'NETWORK_ERROR',
  });
});
