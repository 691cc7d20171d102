/*
 * Checks that late answers and repeated taps do no harm on the spot map and on the page for
 * Google's places. The tests call the nodes directly, without rendering a view. They take a
 * waiting request by a piece of its query and answer or refuse it at a chosen moment, so the order
 * of events is under their control.
 */
import { server, settle } from '../../core/testing';
import type { FoundSpaceRecord } from '../../util/records';
import { nodeIndex } from '../../core/nodeIndex';
import { showAlert } from '../../platform/alert';
import { alertTexts, cover, open } from '../../shell/routes/testPages';
import { startStacks } from '../../shell/routes/testStacks';
import { makeFindGooglePlacePage } from './FindGooglePlacePage';
import { makeSelectSpaceOrLocationOnMapPage } from './SelectSpaceOrLocationOnMapPage';

let stacks: Awaited<ReturnType<typeof startStacks>>;
const centerCoordinate = { latitude: 37.5, longitude: 127 };
/**
 * Differs from the first centre in latitude, so that 'latitude: 37.6' identifies requests made
 * after the move.
 */
const further = { latitude: 37.6, longitude: 127 };
const rest = { coordinate: further, zoomLevel: 18, heading: 0, gesture: true };

beforeEach(async () => {
  stacks = await startStacks();
  server.requests = [];
  jest.mocked(showAlert).mockClear();
});

/**
 * The first load has already been requested when this returns; a test takes that request to answer
 * it.
 */
function openMap(mode: 'space' | 'location') {
  const done = { spaceSelectionDone: jest.fn(), locationSelectionDone: jest.fn() };
  const map = open(stacks, makeSelectSpaceOrLocationOnMapPage({ mode, centerCoordinate, ...done }));
  return { map, ...done };
}
/**
 * Wraps an answer the way the cell queries expect it, with Korea as the country.
 */
const cell = (found: object) => ({ map: { cell: { info: { countryNid: 'korea' }, ...found } } });

test('only the address at the current centre can be selected', async () => {
  const { map, locationSelectionDone } = openMap('location');
  const first = server.take('latitude: 37.5');
  // The move makes the waiting first request outdated, so its answer must not set an address.
  map.moveStarted();
  await first.respondWith(cell({ lookupAddressByLocation: { text: '지나간 곳' } }));
  map.next();
  expect(locationSelectionDone).not.toHaveBeenCalled();

  map.moveEnded(rest);
  const here = { text: '여기' };
  await server.take('latitude: 37.6').respondWith(cell({ lookupAddressByLocation: here }));
  expect(map.isReady()).toBe(true);
  map.moveStarted();
  expect(map.isReady()).toBe(false);
  map.moveEnded(rest);
  await server.take('latitude: 37.6').refuse('NETWORK_ERROR');
  expect(map.state.loadingStatus).toBe('NETWORK_ERROR');
  // Retries without another move: a failed load keeps the new centre, hence 37.6 again.
  void map.load();
  await server.take('latitude: 37.6').respondWith(cell({ lookupAddressByLocation: here }));
  map.next();
  expect(locationSelectionDone).toHaveBeenCalledWith(here);
});

test('while the map moves, changing the mode does not load an address', async () => {
  const { map } = openMap('space');
  await server.take('nearbySpaces').respondWith(cell({ nearbySpaces: [] }));
  map.moveStarted();
  map.changeMode('location');
  // `load` returns early during a move. The request follows at `moveEnded`, in the mode chosen
  // meanwhile.
  expect(server.waiting()).toBe(0);
  map.moveEnded(rest);
  await server
    .take('latitude: 37.6')
    .respondWith(cell({ lookupAddressByLocation: { text: '여기' } }));
  expect(map.isReady()).toBe(true);
});

test('a building can be selected until the map moves', async () => {
  const { map, spaceSelectionDone } = openMap('space');
  // Reduced to the two fields that `selectSpace` compares, hence the cast.
  const spaces = [12, 13].map(id => ({ type: 'space', id }) as FoundSpaceRecord);
  await server.take('nearbySpaces').respondWith(cell({ nearbySpaces: spaces }));
  map.next();
  expect(spaceSelectionDone).not.toHaveBeenCalled();
  map.selectSpace({ spaceType: 'space', spaceId: 13 });
  map.next();
  expect(spaceSelectionDone).toHaveBeenCalledWith(spaces[1]);
  map.moveStarted();
  map.moveEnded(rest);
  // The buildings were not fixed, so the load after the move has cleared the selection.
  expect(map.isReady()).toBe(false);

  map.changeMode('location');
  // The alert depends on the first answer, which set the country to Korea.
  expect(alertTexts()).toContain("'빌딩 선택'으로");
  // This request was sent after the move, before the mode changed.
  await server.take('nearbySpaces').respondWith(cell({ nearbySpaces: spaces }));
  expect(map.state.spaces).toEqual([]); // loaded for the previous mode
});

test("a place from Google's directory is ignored if the user has left the page", async () => {
  const googlePlaceSelected = jest.fn();
  const selectPlaceSingle = jest.fn();
  nodeIndex.map.setState({ findGooglePlaceDefaultCountryNid: 'japan' });
  const page = open(
    stacks,
    makeFindGooglePlacePage({
      centerCoordinate,
      query: '라멘',
      selectPlaceSingle,
      googlePlaceSelected,
    }),
  );
  const found = { googleId: 'g1', name: '', addressText: '', location: further, place: null };
  void page.choose(found);
  void page.choose(found);
  await server.take('fetchGooglePlaceDetail').refuse('NETWORK_ERROR');
  // Nothing else is waiting after the refusal, so the second `choose` sent no request of its own.
  expect(server.waiting()).toBe(0);
  expect(alertTexts()).toBe(' / 네트워크 에러가 발생했습니다');

  // A failure must not block the next attempt.
  void page.choose(found);
  const request = server.take('fetchGooglePlaceDetail');
  // Leaves the page while the request is waiting, so that the answer arrives too late.
  cover(stacks);
  await request.respondWith({ map: { fetchGooglePlaceDetail: { googleId: 'g1' } } });
  await settle();
  expect(googlePlaceSelected).not.toHaveBeenCalled();
});
