/*
 * Drives a zone page without rendering it: the tests call its lifecycle methods directly, answer
 * its queries through the test server and read its state. The zone request is handed to each test
 * unanswered, so a test can act while the zone still loads. After an answer, `settle` runs before
 * the state is checked.
 */
import { server, settle } from '../core/testing';
import { samplePlace, samplePost, sampleUser } from '../../sandbox/samples';
import { placeUpdated, userUpdated } from '../core/appEvents';
import { nodeIndex } from '../core/nodeIndex';
import { resetNodes } from '../core/resetNodes';
import { showAlert } from '../platform/alert';
import { makeZonePage } from './makeZonePage';

jest.spyOn(nodeIndex.actions, 'log').mockImplementation(() => {});
const reloadFeed = jest.spyOn(nodeIndex.timeline, 'fetchFollowingsPosts').mockReturnValue();
beforeEach(() => {
  resetNodes();
  // Clears the recorded calls but keeps the mocked implementations above, so the call counts start
  // from zero in each test.
  jest.clearAllMocks();
  nodeIndex.login.setState({ user: { eid: 'me' } as never });
});

/**
 * The same place fills both tile lists and the review, so one `placeUpdated` has to reach all
 * three.
 */
const place = samplePlace({ eid: 'p1', name: '솥밥집' });
const response = {
  zones: {
    zone: {
      eid: 'z1',
      name: '서촌',
      isFavorite: false,
      seasonRanking: { seasonName: '봄', zoneMasters: [{ user: sampleUser(), no: 1 }] },
      recentlyPopularPlaces: [place],
      newlyOpenedPlaces: [place],
      posts: [samplePost({ place })],
    },
  },
};

async function open() {
  const page = makeZonePage({ zoneGid: 'Z1' });
  page.componentDidMount();
  const request = server.take('zoneGid');
  return { page, request };
}

test('updates apply to the cards, the tiles and the reviews, also while the zone loads', async () => {
  const { page, request } = await open();
  // Emitted while the request is pending, so the answer that arrives later must not undo it.
  userUpdated.emit({ eid: 'u2', followed: true });
  await request.respondWith(response);
  await settle();
  placeUpdated.emit({ eid: 'p1', name: '새 솥밥집' });
  const { subject } = page.state;
  expect(subject!.seasonRanking.zoneMasters[0]!.user.followed).toBe(true);
  expect(subject!.recentlyPopularPlaces[0]!.name).toBe('새 솥밥집');
  expect(subject!.newlyOpenedPlaces[0]!.name).toBe('새 솥밥집');
  expect(page.posts.state.entries[0]!.place!.name).toBe('새 솥밥집');
  page.componentWillUnmount();
});

test('the star changes only after the server has marked the zone', async () => {
  const { page, request } = await open();
  void page.toggleFavorite(); // nothing to mark yet
  await request.respondWith(response);
  await settle();

  void page.toggleFavorite();
  // The request is still open here, so the star must not have changed yet.
  expect(page.state.subject!.isFavorite).toBe(false);
  await server.take('{markFavorite').respondWith({ zones: { markFavorite: false } });
  await settle();
  expect(page.state.subject!.isFavorite).toBe(false);
  expect(jest.mocked(showAlert).mock.lastCall![1]).toBe('에러가 발생했습니다.');
  expect(reloadFeed).not.toHaveBeenCalled();

  void page.toggleFavorite();
  await server.take('{markFavorite').respondWith({ zones: { markFavorite: true } });
  await settle();
  expect(page.state.subject!.isFavorite).toBe(true);
  expect(reloadFeed).toHaveBeenCalled();
  // Still the one alert from the refusal: marking successfully adds none.
  expect(showAlert).toHaveBeenCalledTimes(1);

  // The zone is a favorite now, so the same call sends `unmarkFavorite`. A failed request keeps
  // the star and adds a second alert.
  void page.toggleFavorite();
  await server.take('{unmarkFavorite').end('error');
  await settle();
  expect(page.state.subject!.isFavorite).toBe(true);
  expect(showAlert).toHaveBeenCalledTimes(2);
});

test('a link to a zone that does not exist shows an error', async () => {
  const { page, request } = await open();
  await request.respondWith({ zones: { zone: null } });
  await settle();
  expect(page.posts.state.loadingStatus).toBe('존재하지 않는 동네입니다');
});
