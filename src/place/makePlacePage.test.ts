import { server } from '../core/testing';
import { samplePlace, samplePost } from '../../sandbox/samples';
import { postUpdated, postRemoved } from '../core/appEvents';
import { nodeIndex } from '../core/nodeIndex';
import { resetNodes } from '../core/resetNodes';
import { showAlert } from '../platform/alert';
import { errorTexts } from '../util/errorTexts';
import type { LoadingStatus } from '../util/errorTexts';
import type { LoginUserRecord, PlacePageRecord } from '../util/records';
import { makePlacePage } from './makePlacePage';
import type { PlacePageNode, PlacePageProps } from './makePlacePage';

jest.useFakeTimers({ doNotFake: ['setImmediate'] });
const { actions, login, places } = nodeIndex;
const log = jest.spyOn(actions, 'log').mockImplementation(() => {});

const ratedAt = new Date('2026-05-01');
const stars = (rating: number) => ({ mode: 'star', rating, ratingOld: null, ratedAt }) as const;

/** As the server has the place, with these posts. */
const loaded = (place: Partial<PlacePageRecord> = {}, ...posts: string[]) => ({
  places: { place: { ...samplePlace(place), posts: listed(...posts) } },
});
const listed = (...eids: string[]) => eids.map(eid => samplePost({ eid }));
const posts = (...eids: string[]) => ({ places: { place: { posts: listed(...eids) } } });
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

const load = 'loadFriendRatingsOrPins';
const answer = (asked: string, data: object) => server.take(asked).answer(data);

function open(props: PlacePageProps = { placeEid: 'p1' }): PlacePageNode {
  const page = makePlacePage(props);
  page.componentDidMount();
  return page;
}
async function openLoaded(place: Partial<PlacePageRecord> = {}, ...eids: string[]) {
  const page = open();
  await answer(load, loaded(place, ...eids));
  return page;
}

/** What the page must show in the end. Never a spinner, and no question without an answer. */
interface End {
  posts?: string[];
  sortKey?: string;
  stars?: number;
  /** How many places the viewer has rated; 5 at first. */
  ratings?: number;
  memo?: string | null;
  loadingStatus?: LoadingStatus;
  alerts?: string[];
  /** Of what the viewer did. */
  logged?: string[];
}

const network = errorTexts('NETWORK_ERROR').heading;

const sequences: [name: string, steps: () => Promise<PlacePageNode>, end: End][] = [
  [
    'a link to a place that is gone says so, and can be tried again',
    async () => {
      const page = open({ placeGid: 'Ab3' });
      await answer('placeGid: \\"Ab3\\"', { places: { place: null } });
      expect(page.state.loadingStatus).toBe('존재하지 않는 장소입니다');
      void page.refresh();
      await answer(load, loaded({}, 'a'));
      return page;
    },
    { posts: ['a'] },
  ],
  [
    'a pin set while the place loads stays, here, in every list and on the next page',
    async () => {
      const page = open({ placeEid: 'p1', place: samplePlace({ name: '옛 이름' }) });
      const slow = server.take(load);
      void places.pin('p1');
      await answer('pin(', pinned('창가'));
      expect(page.state.preview?.userPin?.memo).toBe('창가');
      const told = jest.spyOn(places, 'updatePlaceStatus');
      await slow.answer(loaded());
      expect(told.mock.lastCall?.[0]?.userPin?.memo).toBe('창가');
      const next = makePlacePage({ placeEid: 'p1', place: samplePlace() });
      expect(next.state.preview?.userPin?.memo).toBe('창가');
      return page;
    },
    { memo: '창가' },
  ],
  [
    'a re-sort takes the place of posts on their way, not of the place',
    async () => {
      const page = await openLoaded({}, 'a');
      void page.refresh();
      const slow = server.take(load);
      void page.updateSortKey('best');
      await answer('first: 10', posts('b', 'c'));
      await slow.answer(loaded({ userRating: stars(3) }, 'd'));
      return page;
    },
    { posts: ['b', 'c'], sortKey: 'best', stars: 3 },
  ],
  [
    'a reload takes the place of a slow re-sort',
    async () => {
      const page = await openLoaded({}, 'a');
      void page.updateSortKey('best');
      const slow = server.take('first: 10');
      void page.refresh();
      await answer(load, loaded({}, 'd'));
      await slow.answer(posts('b'));
      return page;
    },
    { posts: ['d'], sortKey: 'best' },
  ],
  [
    'after a failed re-sort the posts have their former order, whatever was chosen between',
    async () => {
      const page = await openLoaded({}, 'a');
      void page.updateSortKey('best');
      const overtaken = server.take('best');
      void page.updateSortKey('worst');
      await server.take('worst').end('error');
      await overtaken.answer(posts('b'));
      return page;
    },
    { posts: ['a'], alerts: [network] },
  ],
  [
    'further posts come one page at a time, and none twice',
    async () => {
      const page = await openLoaded({}, 'a', 'b');
      void page.fetchMorePosts();
      void page.fetchMorePosts();
      await answer('offset: 2', posts('b', 'c'));
      void page.fetchMorePosts();
      await server.take('offset: 3').end('error');
      void page.fetchMorePosts();
      await answer('offset: 3', posts('d'));
      return page;
    },
    { posts: ['a', 'b', 'c', 'd'] },
  ],
  [
    'further posts join only the list that they were asked for',
    async () => {
      const page = await openLoaded({}, 'a');
      void page.fetchMorePosts();
      const slow = server.take('offset: 1');
      void page.updateSortKey('worst');
      await answer('first: 10', posts('z'));
      await slow.answer(posts('b'));
      return page;
    },
    { posts: ['z'], sortKey: 'worst' },
  ],
  [
    "the viewer's own review opens as it was last edited",
    async () => {
      const page = await openLoaded({ recentUserPost: samplePost({ eid: 'a' }) }, 'a');
      postUpdated.emit({ eid: 'a', body: '다시 가 보니 더 좋았어요' });
      expect(page.state.posts[0]?.body).toBe('다시 가 보니 더 좋았어요');
      expect(page.state.subject?.recentUserPost?.body).toBe('다시 가 보니 더 좋았어요');
      return page;
    },
    { posts: ['a'] },
  ],
  [
    'the photos of a deleted review go with it, and the other reviews stay',
    async () => {
      const page = await openLoaded({ eid: 'p2', photosCount: 3 }, 'a', 'b', 'c');
      postRemoved.emit({ eid: 'b', deletedFrom: 'another' });
      postRemoved.emit({ eid: 'a', deletedFrom: 'p2' });
      await answer(load, loaded({ eid: 'p2', photosCount: 1 }, 'b'));
      expect(page.state.subject?.photosCount).toBe(1);
      return page;
    },
    { posts: ['c'] },
  ],
  [
    'stars show at once, and of those that wait only the newest are sent',
    async () => {
      const page = await openLoaded();
      page.rate(2);
      const first = server.take('rating: 2');
      page.rate(3);
      page.cancelRating();
      page.rate(4.5);
      expect([page.userRating()?.rating, server.waiting()]).toEqual([4.5, 0]);
      await first.answer(rated(2, 3.9));
      expect([page.userRating()?.rating, page.state.subject?.ratingScore]).toEqual([4.5, 3.9]);
      await answer('rating: 4.5', rated(4.5));
      return page;
    },
    { stars: 4.5, ratings: 6, logged: ['place_rated', 'place_rated'] },
  ],
  [
    'after a failure the stars are those that the server said last',
    async () => {
      const page = await openLoaded({ userRating: stars(1) });
      page.rate(3);
      const first = server.take('rating: 3');
      page.rate(5);
      await first.answer(rated(3));
      await server.take('rating: 5').end('error');
      return page;
    },
    { stars: 3, alerts: [network], logged: ['place_rated'] },
  ],
  [
    'a place that loads does not move the stars just given',
    async () => {
      const page = await openLoaded();
      page.rate(5);
      void page.refresh();
      await answer(load, loaded({ userRating: stars(1) }));
      expect(page.userRating()?.rating).toBe(5);
      await answer('rate(', rated(5));
      return page;
    },
    { stars: 5, ratings: 6, logged: ['place_rated'] },
  ],
  [
    'a rating that the opener knows shows at once and can be changed',
    async () => {
      const page = open({ placeEid: 'p1', place: { ...samplePlace(), userRating: stars(2) } });
      const slow = server.take(load);
      expect(page.userRating()?.rating).toBe(2);
      page.rate(3);
      await answer('rate(', rated(3));
      await slow.answer(loaded({ userRating: stars(2) }));
      return page;
    },
    { stars: 3, logged: ['place_rated'] },
  ],
  [
    'stars that cannot be given for want of the place say so, and the next ones count',
    async () => {
      const { userRating: _unknown, ...listedPlace } = samplePlace();
      const page = open({ placeEid: 'p1', place: listedPlace });
      expect(page.rate(4)).toBe(false);
      await server.take(load).end('error');
      expect(page.rate(4)).toBe(false);
      await answer(load, loaded());
      page.rate(4);
      await answer('rate(', rated(4));
      return page;
    },
    { stars: 4, ratings: 6, alerts: [network], logged: ['place_rated'] },
  ],
  [
    'a rating withdrawn before the page closed is withdrawn all the same',
    async () => {
      const page = await openLoaded();
      page.rate(4);
      page.cancelRating();
      page.componentWillUnmount();
      await answer('rate(', rated(4));
      await answer('cancelRating(', rated(null));
      return openLoaded();
    },
    { logged: ['place_rated', 'place_rating_cancelled'] },
  ],
  [
    'nothing that waits is sent after a logout',
    async () => {
      const page = await openLoaded();
      page.rate(4);
      page.rate(5);
      resetNodes();
      await answer('rate(', rated(4));
      return page;
    },
    {},
  ],
  [
    'two pages of one place agree',
    async () => {
      const below = await openLoaded();
      const above = await openLoaded();
      above.rate(4);
      expect(below.userRating()?.rating).toBe(4);
      await answer('rate(', rated(4));
      void above.bookmark('p1');
      await answer('pin(', pinned('곧'));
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
    'a pin that the server does not set has failed',
    async () => {
      const page = await openLoaded();
      void page.bookmark('p1');
      await answer('pin(', { places: { pin: null } });
      return page;
    },
    { alerts: [network] },
  ],
  [
    'a pin too many is told by its own alert',
    async () => {
      const page = await openLoaded();
      void page.bookmark('p1');
      await answer('pin(', { places: { pin: { eid: 'p1', userPin: null } } });
      return page;
    },
    { alerts: ['핀하기 최대 장소 수 안내'] },
  ],
];

const own = /^place_(rated|rating_cancelled|page:.*)$/;

test.each(sequences)('%s', async (_, steps, end) => {
  server.requests = [];
  login.setState({ user: { eid: 'u1', placeRatingsCount: 5 } as LoginUserRecord });
  jest.mocked(showAlert).mockClear();
  log.mockClear();
  const page = await steps();

  const { state } = page;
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
  expect([state.isFetching, server.waiting()]).toEqual([false, 0]);
});
