/*
 * Checks how the map's reviews are paged, updated by events and reduced to one entry per place.
 * The fake server answers each page by hand, and an empty page marks the end.
 */
import { server } from '../core/testing';
import { samplePlace, samplePost, sampleUser } from '../../sandbox/samples';
import { postUpdated, postRemoved } from '../core/appEvents';
import { makeMapPosts, placesOf } from './makeMapPosts';

/**
 * `no` gives the order and also the cursor: the page after post 3 is requested with "after: 3".
 */
const post = (no: number, placeEid: string) =>
  samplePost({
    eid: `po${no}`,
    no,
    user: sampleUser({ eid: 'u1' }),
    place: samplePlace({ eid: placeEid }),
  });
const response = (...posts: object[]) => ({ user: { posts } });

test('the map shows each place once, with its latest remaining review', async () => {
  const posts = makeMapPosts();
  const shown = () => placesOf(posts.state.entries).map(({ post: { eid } }) => eid);
  const stop = posts.subscribeToUpdates();
  posts.showUser('u1');
  // Place "a" has reviews 3 and 1 and keeps 3. Place "b" keeps 2.
  await server.take('first: 1000').respondWith(response(post(3, 'a'), post(2, 'b'), post(1, 'a')));
  await server.take('after: 1').respondWith(response());
  expect(shown()).toEqual(['po3', 'po2']);

  postUpdated.emit(post(4, 'b'));
  // The repeated event adds nothing, because 4 is not greater than the newest number, now 4.
  postUpdated.emit(post(4, 'b'));
  postUpdated.emit({ ...post(5, 'c'), user: sampleUser({ eid: 'somebody else' }) });
  expect(shown()).toEqual(['po4', 'po3']);
  // Without review 4, place "b" falls back to review 2, and without review 3, place "a" falls back
  // to review 1.
  postRemoved.emit({ eid: 'po4' });
  postRemoved.emit({ eid: 'po3' });
  expect(shown()).toEqual(['po2', 'po1']);
  stop();
});

test('loading continues after an error, and stops after the last page', async () => {
  const posts = makeMapPosts();
  posts.showUser('u1');
  await server.take('first: 1000').respondWith(response(post(3, 'a'), post(2, 'b')));
  await server.take('after: 2').end('error');
  expect(placesOf(posts.state.entries)).toHaveLength(2);
  // The failed page added no entries, so loading stops instead of repeating the request.
  expect(server.waiting()).toBe(0);

  void posts.loadRest();
  await server.take('after: 2').respondWith(response(post(1, 'last')));
  await server.take('after: 1').respondWith(response());
  expect(placesOf(posts.state.entries)).toHaveLength(3);
  // The empty page has completed the list, so this call sends nothing.
  void posts.loadRest();
  expect(server.waiting()).toBe(0);
});
