/*
 * Runs a table of scenarios against the node of the place page, without rendering it. Each
 * scenario opens a page, answers its requests in a chosen order and returns the page whose final
 * state counts. One shared test then compares that state with defaults, overridden by what the
 * scenario expects. Holding a request back with `server.take` and answering it later reproduces
 * responses that arrive late or out of order.
 */
import { server } from '../core/testing';
import { samplePlace, samplePost } from '../../sandbox/samples';
import { postEdited, postUpdated, postRemoved } from '../core/appEvents';
import { nodeIndex } from '../core/nodeIndex';
import { resetNodes } from '../core/resetNodes';
import { showAlert } from '../platform/alert';
import { errorTexts } from '../util/errorTexts';
import type { LoadingStatus } from '../util/errorTexts';
import type { LoginUserRecord, PlacePageRecord } from '../util/records';
import { makePlacePage } from './makePlacePage';
import type { PlacePageNode, PlacePageProps } from './makePlacePage';

// Delays do not elapse by themselves, while code that waits for `setImmediate` can go on.
jest.useFakeTimers({ doNotFake: ['setImmediate'] });
const { actions, login, places } = nodeIndex;
/**
 * Nothing is really logged, but the calls are recorded for the comparison at the end.
 */
const log = jest.spyOn(actions, 'log').mockImplementation(() => {});

const ratedAt = new Date('2026-05-01');
/**
 * `as const` keeps `mode` the literal "star"; it would otherwise widen to a string.
 */
const stars = (rating: number) => ({ mode: 'star', rating, ratingOld: null, ratedAt }) as const;

/** The server's response for a place with these posts. */
const loaded = (place: Partial<PlacePageRecord> = {}, ...posts: string[]) => ({
  places: { place: { ...samplePlace(place), posts: listed(...posts) } },
});
const listed = (...eids: string[]) => eids.map(eid => samplePost({ eid }));
/**
 * A response with posts only, for sorting and for further pages.
 */
const posts = (...eids: string[]) => ({ places: { place: { posts: listed(...eids) } } });
/**
 * Answers both mutations with the same place, so `rated(null)` fits a deletion.
 */
const rated = (rating: number | null, ratingScore = 4) => {
  const place = {
    ...samplePlace({ ratingScore }),
    userRating: rating === null ? null : stars(rating),
  };
  return { places: { rate: place, cancelRating: place } };
};

const pinned = (memo: string) => ({
  places: { pin: { eid: 'p1', userPin: { memo, linkUrl: '', createdAt: ratedAt } } },
});

/**
 * Text by which the server finds the request that loads the place.
 */
const load = 'loadFriendRatingsOrPins';
/**
 * Answers a request at once. Steps that need a late answer keep the result of `server.take`
 * instead.
 */
const respond = (text: string, data: object) => server.take(text).respondWith(data);

/**
 * Mounts the page by hand, as there is no component. The load that follows stays pending until a
 * step answers it.
 */
function open(props: PlacePageProps = { placeEid: 'p1' }): PlacePageNode {
  const page = makePlacePage(props);
  page.componentDidMount();
  return page;
}
async function openLoaded(place: Partial<PlacePageRecord> = {}, ...eids: string[]) {
  const page = open();
  await respond(load, loaded(place, ...eids));
  return page;
}

/** The expected final state. The test also checks that no request is pending. */
interface End {
  posts?: string[];
  sortKey?: string;
  stars?: number;
  /** How many places the viewer has rated; 5 at first. */
  ratings?: number;
  memo?: string | null;
  loadingStatus?: LoadingStatus;
  alerts?: string[];
  /** The usage events of the viewer's actions. */
  logged?: string[];
}

const network = errorTexts('NETWORK_ERROR').heading;

/**
 * `end` needs only what differs from the defaults in the test below, so `{}` expects all of them.
 */
const sequences: [name: string, steps: () => Promise<PlacePageNode>, end: End][] = [
  [
    'a link to a deleted place shows an error with a retry',
    async () => {
      const page = open({ placeGid: 'Ab3' });
      // The backslashes are part of the text to find, as quotes are escaped within a JSON string.
      await respond('placeGid: \\"Ab3\\"', { places: { place: null } });
      // The message itself becomes the status. The default `LOADED` at the end shows that the
      // retry has replaced it.
      expect(page.state.loadingStatus).toBe('존재하지 않는 장소입니다');
      void page.refresh();
      await respond(load, loaded({}, 'a'));
      return page;
    },
    { posts: ['a'] },
  ],
  [
    'a pin set while the place loads is kept on the page, in every list and on the next page',
    async () => {
      const page = open({ placeEid: 'p1', place: samplePlace({ name: '옛 이름' }) });
      // Held back so that the pin overtakes it. The response carries no pin and must not remove
      // the new one.
      const slow = server.take(load);
      void places.pin('p1');
      await respond('pin(', pinned('창가'));
      expect(page.state.preview?.userPin?.memo).toBe('창가');
      const updated = jest.spyOn(places, 'updatePlaceStatus');
      await slow.respondWith(loaded());
      expect(updated.mock.lastCall?.[0]?.userPin?.memo).toBe('창가');
      // The record passed in has no pin either, so the new page must get it from elsewhere.
      const next = makePlacePage({ placeEid: 'p1', place: samplePlace() });
      expect(next.state.preview?.userPin?.memo).toBe('창가');
      return page;
    },
    { memo: '창가' },
  ],
  [
    'sorting the posts discards pending posts, but not the pending place',
    async () => {
      const page = await openLoaded({}, 'a');
      void page.refresh();
      // Taken before sorting starts, and answered last. Of this late response the 3 stars count,
      // but post `d` does not.
      const slow = server.take(load);
      void page.updateSortKey('best');
      await respond('first: 10', posts('b', 'c'));
      await slow.respondWith(loaded({ userRating: stars(3) }, 'd'));
      return page;
    },
    { posts: ['b', 'c'], sortKey: 'best', stars: 3 },
  ],
  [
    'a reload discards posts that are still being sorted',
    async () => {
      const page = await openLoaded({}, 'a');
      void page.updateSortKey('best');
      // Now the sorted posts are the late ones. `b` is dropped, yet the sort key stays "best".
      const slow = server.take('first: 10');
      void page.refresh();
      await respond(load, loaded({}, 'd'));
      await slow.respondWith(posts('b'));
      return page;
    },
    { posts: ['d'], sortKey: 'best' },
  ],
  [
    'if sorting fails, the posts keep their previous order, even after several changes',
    async () => {
      const page = await openLoaded({}, 'a');
      void page.updateSortKey('best');
      // The failure of the second change must restore the order from before the first, which is
      // "latest". The late success of the first must not bring in `b`.
      const overtaken = server.take('best');
      void page.updateSortKey('worst');
      await server.take('worst').end('error');
      await overtaken.respondWith(posts('b'));
      return page;
    },
    { posts: ['a'], alerts: [network] },
  ],
  [
    'more posts load one page at a time, without duplicates',
    async () => {
      const page = await openLoaded({}, 'a', 'b');
      void page.fetchMorePosts();
      // Sends nothing while the first call is pending; a second request would be left waiting at
      // the end.
      void page.fetchMorePosts();
      // `b` arrives twice and is kept once, so the page holds 3 posts and the next offset is 3,
      // not 4.
      await respond('offset: 2', posts('b', 'c'));
      void page.fetchMorePosts();
      // A failed page leaves the offset as it was and shows no alert, so the next call asks for
      // the same posts.
      await server.take('offset: 3').end('error');
      void page.fetchMorePosts();
      await respond('offset: 3', posts('d'));
      return page;
    },
    { posts: ['a', 'b', 'c', 'd'] },
  ],
  [
    'a further page is discarded if the posts were sorted since',
    async () => {
      const page = await openLoaded({}, 'a');
      void page.fetchMorePosts();
      // Belongs to the old order, so appending `b` to the newly sorted posts would mix two
      // sequences.
      const slow = server.take('offset: 1');
      void page.updateSortKey('worst');
      await respond('first: 10', posts('z'));
      await slow.respondWith(posts('b'));
      return page;
    },
    { posts: ['z'], sortKey: 'worst' },
  ],
  [
    "an edit of the viewer's own review updates the page",
    async () => {
      const page = await openLoaded({ recentUserPost: samplePost({ eid: 'a' }) }, 'a');
      // Carries only the changed field, which must reach both the list and `recentUserPost`.
      postUpdated.emit({ eid: 'a', body: '다시 가 보니 더 좋았어요' });
      expect(page.state.posts[0]?.body).toBe('다시 가 보니 더 좋았어요');
      expect(page.state.subject?.recentUserPost?.body).toBe('다시 가 보니 더 좋았어요');
      return page;
    },
    { posts: ['a'] },
  ],
  [
    'after a review was changed, the photos reload',
    async () => {
      const page = await openLoaded({ eid: 'p4', photosCount: 3 }, 'a');
      // Unlike `postUpdated` above, this event makes the page load again.
      postEdited.emit(samplePost({ eid: 'a', place: samplePlace({ eid: 'p4' }) }));
      await respond(load, loaded({ eid: 'p4', photosCount: 1 }, 'a'));
      expect(page.state.subject?.photosCount).toBe(1);
      return page;
    },
    { posts: ['a'] },
  ],
  [
    'after a review was deleted, the photos reload and the other reviews stay',
    async () => {
      const page = await openLoaded({ eid: 'p2', photosCount: 3 }, 'a', 'b', 'c');
      // Both posts leave the list, whatever `deletedFrom` says, but a single reload is expected.
      postRemoved.emit({ eid: 'b', deletedFrom: 'another' });
      postRemoved.emit({ eid: 'a', deletedFrom: 'p2' });
      // The response still contains `b`, while the end expects `c` alone: the reload updates the
      // photos and leaves the posts.
      await respond(load, loaded({ eid: 'p2', photosCount: 1 }, 'b'));
      expect(page.state.subject?.photosCount).toBe(1);
      return page;
    },
    { posts: ['c'] },
  ],
  [
    'a rating shows immediately, and of several pending ones only the latest is sent',
    async () => {
      const page = await openLoaded();
      page.rate(2);
      const first = server.take('rating: 2');
      page.rate(3);
      page.cancelRating();
      page.rate(4.5);
      // The latest rating shows, but no request waits on the server until the first is answered.
      expect([page.userRating()?.rating, server.waiting()]).toEqual([4.5, 0]);
      // The outdated answer updates the score of the place to 3.9, but not the viewer's stars.
      await first.respondWith(rated(2, 3.9));
      expect([page.userRating()?.rating, page.state.subject?.ratingScore]).toEqual([4.5, 3.9]);
      // The 3 and the deletion are skipped, hence two events and not four. The viewer's count
      // rises once, from 5 to 6.
      await respond('rating: 4.5', rated(4.5));
      return page;
    },
    { stars: 4.5, ratings: 6, logged: ['place_rated', 'place_rated'] },
  ],
  [
    'after an error the rating reverts to the last confirmed one',
    async () => {
      const page = await openLoaded({ userRating: stars(1) });
      page.rate(3);
      const first = server.take('rating: 3');
      page.rate(5);
      // Makes 3 the confirmed rating, so the error that follows reverts to 3 and not to 1. The
      // count stays 5, as the place was rated before.
      await first.respondWith(rated(3));
      await server.take('rating: 5').end('error');
      return page;
    },
    { stars: 3, alerts: [network], logged: ['place_rated'] },
  ],
  [
    'loading the place does not overwrite a pending rating',
    async () => {
      const page = await openLoaded();
      page.rate(5);
      void page.refresh();
      await respond(load, loaded({ userRating: stars(1) }));
      expect(page.userRating()?.rating).toBe(5);
      await respond('rate(', rated(5));
      return page;
    },
    { stars: 5, ratings: 6, logged: ['place_rated'] },
  ],
  [
    'a rating known to the previous page shows immediately and can be changed',
    async () => {
      const page = open({ placeEid: 'p1', place: { ...samplePlace(), userRating: stars(2) } });
      const slow = server.take(load);
      expect(page.userRating()?.rating).toBe(2);
      page.rate(3);
      await respond('rate(', rated(3));
      // This load was requested before the rating, so its 2 stars are out of date.
      await slow.respondWith(loaded({ userRating: stars(2) }));
      return page;
    },
    { stars: 3, logged: ['place_rated'] },
  ],
  [
    'rating shows an error if the place has not loaded, and works after the reload',
    async () => {
      // Removes the key itself. A missing `userRating` means that the rating is unknown, while
      // null means that there is none.
      const { userRating: _unknown, ...listedPlace } = samplePlace();
      const page = open({ placeEid: 'p1', place: listedPlace });
      expect(page.rate(4)).toBe(false);
      await server.take(load).end('error');
      expect(page.rate(4)).toBe(false);
      // No step calls `refresh`, so the page must start this load itself.
      await respond(load, loaded());
      page.rate(4);
      await respond('rate(', rated(4));
      return page;
    },
    { stars: 4, ratings: 6, alerts: [network], logged: ['place_rated'] },
  ],
  [
    'a rating deleted just before the page closes is deleted on the server',
    async () => {
      const page = await openLoaded();
      page.rate(4);
      page.cancelRating();
      // The deletion still waits for the answer to the rating, so it must be sent although the
      // page is gone.
      page.componentWillUnmount();
      await respond('rate(', rated(4));
      await respond('cancelRating(', rated(null));
      // A new page supplies the final state, since the first is unmounted.
      return openLoaded();
    },
    { logged: ['place_rated', 'place_rating_cancelled'] },
  ],
  [
    'pending ratings are not sent after a logout',
    async () => {
      const page = await openLoaded();
      page.rate(4);
      page.rate(5);
      // Takes the place of the logout. The 4 has been sent already, but its answer must change
      // neither the stars nor the count, and the 5 must not follow.
      resetNodes();
      await respond('rate(', rated(4));
      return page;
    },
    {},
  ],
  [
    'two pages of the same place stay in sync',
    async () => {
      const below = await openLoaded();
      const above = await openLoaded();
      above.rate(4);
      expect(below.userRating()?.rating).toBe(4);
      await respond('rate(', rated(4));
      void above.bookmark('p1');
      await respond('pin(', pinned('곧'));
      // Cancels on one page what was rated on the other. The error brings back the 4, so the
      // confirmed rating is shared too.
      below.cancelRating();
      await server.take('cancelRating(').end('error');
      return below;
    },
    {
      stars: 4,
      ratings: 6,
      memo: '곧',
      alerts: [network],
      logged: ['place_rated', 'place_page:place_pinned'],
    },
  ],
  [
    'a double tap pins the place only once',
    async () => {
      const page = await openLoaded();
      void page.bookmark('p1');
      void page.bookmark('p1');
      await respond('pin(', pinned('곧'));
      return page;
    },
    { memo: '곧', logged: ['place_page:place_pinned'] },
  ],
  [
    'an error shows if the server does not set the pin',
    async () => {
      const page = await openLoaded();
      void page.bookmark('p1');
      // No place at all counts as a failure. A place with `userPin` null, as in the next scenario,
      // means that the maximum is reached.
      await respond('pin(', { places: { pin: null } });
      return page;
    },
    { alerts: [network] },
  ],
  [
    'an alert explains the maximum number of pins',
    async () => {
      const page = await openLoaded();
      void page.bookmark('p1');
      await respond('pin(', { places: { pin: { eid: 'p1', userPin: null } } });
      return page;
    },
    { alerts: ['핀하기 최대 장소 수 안내'] },
  ],
];

/**
 * Selects the events to compare; others that the page logs are left out.
 */
const own = /^place_(rated|rating_cancelled|page:.*)$/;

test.each(sequences)('%s', async (_, steps, end) => {
  // The server, the login and the mocks are shared by all tests, so what the previous one left is
  // cleared first.
  server.requests = [];
  login.setState({ user: { eid: 'u1', placeRatingsCount: 5 } as LoginUserRecord });
  jest.mocked(showAlert).mockClear();
  log.mockClear();
  const page = await steps();

  const { state } = page;
  // Comparing everything at once means that a scenario cannot change one of these values without
  // declaring it in `end`.
  expect({
    posts: state.posts.map(({ eid }) => eid),
    sortKey: state.postSortKey,
    stars: page.userRating()?.rating ?? 0,
    ratings: login.state.user?.placeRatingsCount,
    memo: state.subject?.userPin?.memo ?? null,
    loadingStatus: state.loadingStatus,
    alerts: jest.mocked(showAlert).mock.calls.map(([title]) => title),
    logged: log.mock.calls.map(([event]) => event).filter(event => own.test(event)),
  }).toEqual({
    posts: [],
    sortKey: 'latest',
    stars: 0,
    ratings: 5,
    memo: null,
    loadingStatus: 'LOADED',
    alerts: [],
    logged: [],
    ...end,
  });
  // Fails if a scenario leaves a request unanswered or the page still fetching.
  expect([state.isFetching, server.waiting()]).toEqual([false, 0]);
});

test('a review starts without stars after a rating from before there were any', async () => {
  const showWritePost = jest.spyOn(nodeIndex.routes, 'showWritePost').mockImplementation(() => {});
  // The 4 of an "old" rating is not a number of stars, so the form must start at 0 and not at 4.
  const userRating = { mode: 'old', rating: 4, ratingOld: 'good', ratedAt } as const;
  const page = await openLoaded({ userRating });
  page.showWritePage();
  expect(showWritePost.mock.lastCall?.[0]).toMatchObject({ rating: 0 });
});
