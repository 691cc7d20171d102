/*
 * Drives the page node without a view: the tests mount it, answer its requests by hand and read
 * its state. They cover how a user is identified, how events merge with a response, and what
 * happens to the reviews when a filter changes while requests fail or arrive late.
 */
import { server } from '../core/testing';
import { samplePost, sampleUser } from '../../sandbox/samples';
import { userUpdated } from '../core/appEvents';
import { makeUserPage } from './makeUserPage';

/**
 * Numbers count down from 9, so in a response with "a" and "b" they have 9 and 8, and the next
 * page starts after 8.
 */
const response = (...posts: string[]) => ({
  user: {
    ...sampleUser(),
    mostActiveZonesOrThemes: [],
    posts: posts.map((eid, index) => samplePost({ eid, no: 9 - index })),
  },
});
const zone = { type: 'zone', eid: 'z1', name: '홍대', postsCount: 5 } as const;

test('a page opened by a link loads more posts by id, and emits the loaded user', async () => {
  const listener = jest.fn();
  const page = makeUserPage({ userLogin: 'some.one' });
  page.componentDidMount();
  const first = server.take('userLogin: \\"some.one\\"');
  userUpdated.emit({ eid: 'u2', followed: true }); // newer than the response, so it must be kept
  const unsubscribe = userUpdated.subscribe(listener);
  await first.respondWith(response('a', 'b'));
  unsubscribe();
  expect(page.state.user).toMatchObject({ eid: 'u2', followed: true, followersCount: 5 });
  expect(listener).toHaveBeenLastCalledWith(page.state.user);
  userUpdated.emit({ eid: 'u2', muted: true });
  expect(page.state.user).toMatchObject({ muted: true });

  page.posts.endReached();
  // The page was opened by login name, but now uses the id from the first response.
  await server.take('userEid: \\"u2\\"').respondWith({ user: { posts: [] } });
  page.posts.endReached();
  // The empty page ended the list, so reaching the end again sends no request.
  expect(server.waiting()).toBe(0);
  page.componentWillUnmount();
});

test('posts of the previous filter are removed if loading the next one fails', async () => {
  const page = makeUserPage({ userEid: 'u2', selectedZoneOrTheme: zone });
  page.componentDidMount();
  await server.take('zoneEid: \\"z1\\"').respondWith(response('a'));
  page.toggleZoneOrTheme(zone);
  // Toggling the filter that is already selected clears it.
  expect(page.state.selectedZoneOrTheme).toBeNull();
  // The old review stays visible until the new request is answered. Only the error below removes
  // it.
  expect(page.posts.state.entries).toHaveLength(1);
  await server.take('posts(first: 10)').end('error');
  expect(page.posts.state).toMatchObject({ loadingStatus: 'NETWORK_ERROR', entries: [] });
  page.componentWillUnmount();
});

test('a late response for the previous filter does not end the current list', async () => {
  const page = makeUserPage({ userEid: 'u2', selectedZoneOrTheme: zone });
  page.componentDidMount();
  await server.take('zoneEid: \\"z1\\"').respondWith(response('a'));
  page.posts.endReached();
  // Taken before the filter changes, so that it can be answered after the new list has loaded.
  const late = server.take('after: 9');
  page.toggleZoneOrTheme(zone);
  await server.take('posts(first: 10)').respondWith(response('a', 'b'));
  await late.respondWith({ user: { posts: [] } });
  page.posts.endReached();
  // Review "b" has number 8. This request would be missing if the late empty page had marked the
  // new list as complete.
  server.take('after: 8');
  page.componentWillUnmount();
});

test('a response without a user is an error', async () => {
  const page = makeUserPage({ userLogin: 'nobody' });
  page.componentDidMount();
  await server.take('userLogin: \\"nobody\\"').respondWith({ user: null });
  // The list's status carries the error, while the user simply stays null.
  expect(page.posts.state.loadingStatus).toBe('USER_NOT_FOUND');
  expect(page.state.user).toBeNull();
  page.componentWillUnmount();
});
