/*
 * Runs the pages for adding and editing places against a simulated server and checks the requests,
 * the form state and the callbacks. The editing tests load places from a sandbox world, which
 * answers the queries, so a save can be compared with the data it started from. The tests for new
 * places take requests from the queue by hand, to control when and how each one ends. Submits are
 * mostly started without awaiting them, because they can finish only after the test has responded.
 */
import { server } from '../../core/testing';
import type { Context } from '../../../sandbox/context';
import { executeQuery } from '../../../sandbox/graphql';
import { noTrouble } from '../../../sandbox/trouble';
import { createWorld } from '../../../sandbox/data/createWorld';
import { device } from '../../core/deviceNode';
import { resetNodes } from '../../core/resetNodes';
import { showAlert } from '../../platform/alert';
import { routes } from '../../shell/routes/routesNode';
import { alertTexts, cover, open } from '../../shell/routes/testPages';
import { startStacks } from '../../shell/routes/testStacks';
import type { AddressRecord, FoundSpaceRecord } from '../../util/records';
import { makeAddNewPlacePage } from './AddNewPlacePage';
import { makeEditPlaceInfoPage } from './EditPlaceInfoPage';
import { checkPlace } from './placeFields';

/**
 * Built once for all tests here and not reset between them, so a change made by one test remains
 * for those after it.
 */
const world = createWorld();
let stacks: Awaited<ReturnType<typeof startStacks>>;

beforeEach(async () => {
  resetNodes();
  stacks = await startStacks();
  device.setState({ languageCode: 'ko' });
  server.requests = [];
  // Forgets alerts from earlier tests. Otherwise the cases below that expect no alert would find
  // an old one.
  jest.mocked(showAlert).mockClear();
});

/** Lets the sandbox respond to all pending requests, except those that contain `refused`. */
async function respondToAll(refused = '') {
  const headers = { 'language-code': device.state.languageCode ?? '' };
  const viewer = world.users.get('u1')!;
  const context = { host: 'api', world, viewer, trouble: noTrouble, headers } as unknown as Context;
  // A response can lead to another request, as loading a place with a custom floor does, so this
  // goes on until nothing is waiting.
  while (server.waiting() > 0) {
    const request = server.take('places');
    // The check for "" is needed because every string includes the empty string, so all requests
    // would be refused.
    if (refused && request.text.includes(refused)) await request.refuse('UNKNOWN');
    else
      await request.respond(200, JSON.stringify(await executeQuery(`{${request.text}}`, context)));
  }
}

async function load(placeEid: string, refreshPlacePage = () => {}, refused = '') {
  const { countryNid } = world.places.get(placeEid)!;
  const form = open(stacks, makeEditPlaceInfoPage({ countryNid, placeEid, refreshPlacePage }));
  await respondToAll(refused);
  return form;
}

test('saving places without changes keeps them as they are', async () => {
  // A deep copy, since saving writes to the places in the world and a mere reference would always
  // equal itself.
  const before = structuredClone(world.places);
  const refresh = jest.fn();
  // Loads and saves one place after another, which is why this test gets a longer time limit.
  for (const eid of before.keys()) {
    const form = await load(eid, refresh);
    // Awaiting this would block the test, as the response comes from the next line.
    void form.submit();
    await respondToAll();
  }
  // Proves that every save got through. Without this, saves that never happened would also leave
  // the world unchanged.
  expect(refresh).toHaveBeenCalledTimes(before.size);
  expect(world.places).toEqual(before);
}, 60_000);

test('a floor keeps its text even if loading that fails', async () => {
  const places = [...world.places.values()];
  const { eid, floorCustom } = places.find(({ floorType }) => floorType === 'custom')!;
  // The braces make this match the separate request for the floor text. The place itself still
  // loads, with "" as its custom floor, and saving must not overwrite the stored text with that.
  const form = await load(eid, undefined, '{floorCustom}');
  void form.submit();
  await respondToAll();
  expect(world.places.get(eid)).toMatchObject({ floorType: 'custom', floorCustom });
});

// Columns: phone language, place, expected names, expected branches. A phone without a language,
// or with one the app does not support such as "tlh", gets English at most. A translated name
// without a translated branch has "" as its branch, so both objects have the same keys.
test.each([
  ['ko', 'pfamous', {}, {}],
  ['ko', 'pnewyork', { ko: '달빛 다이너' }, { ko: '' }],
  [null, 'pnewyork', {}, {}],
  ['ko', 'ptokyo', { en: 'Menya', ko: '멘야' }, { en: 'Marunouchi', ko: '' }],
  ['en', 'ptokyo', { en: 'Menya' }, { en: 'Marunouchi' }],
  ['ja', 'ptokyo', {}, {}],
  ['tlh', 'ptokyo', { en: 'Menya' }, { en: 'Marunouchi' }],
])('a phone in "%s" shows the translations of %s', async (language, eid, names, branches) => {
  // The Japanese name is there to show that a phone in Japanese does not get it as a translation:
  // that is the language of the place, so the result stays empty.
  world.places.get('ptokyo')!.nameTranslations = { en: 'Menya', ko: '멘야', ja: '麺屋' };
  device.setState({ languageCode: language });
  const form = await load(eid);
  expect(form.state).toMatchObject({ loadingStatus: 'LOADED' });
  expect(form.state.nameTranslationData).toEqual(names);
  expect(form.state.branchTranslationData).toEqual(branches);
});

const seoul = { latitude: 37.5, longitude: 127 };
const space: FoundSpaceRecord = {
  type: 'space',
  id: 12,
  countryNid: 'korea',
  name: '한빛빌딩',
  location: seoul,
  points: [],
  addressText: '을지로 12',
  placesCount: 0,
};
const address: AddressRecord = {
  type: 'location',
  countryNid: 'korea',
  text: '을지로 12',
  location: seoul,
  data: '{"text":"을지로 12"}',
};
/**
 * The same address without its `data`, for which the form has to send "{}".
 */
const { data: _, ...found } = address;
const abroad = { ...address, countryNid: 'japan' };

const inBuilding = 'addressDataJson: "{}", spaceType: "space", spaceId: 12, spaceName: "한빛빌딩"';
/**
 * The address is JSON inside a string of the query, so its quotes appear escaped in the request
 * text.
 */
const atPoint = `addressDataJson: "{\\"text\\":\\"을지로 12\\"}", spaceType: "location", spaceId: 0, spaceName: ""`;

type Done = [callback: () => void, cancelCallback: () => void];
// Each case has a name, a function that opens the form through its route, and the parts that the
// request must contain. The first name has spaces around it to show that they are trimmed.
test.each<[string, (...done: Done) => void, string[]]>([
  [
    'a building of an address',
    (...done) => routes.showAddNewPlace('korea', found, space, ' 새 집 ', ...done),
    [inBuilding, 'name: "새 집"', 'type: "한식", subtype: "한식"', 'countryCallingCode: "82"'],
  ],
  [
    'a building on the map',
    (...done) => routes.showAddNewPlace('korea', null, space, '새 집', ...done),
    [inBuilding, 'googleId: null'],
  ],
  [
    'a point on the map',
    (...done) => routes.showAddNewPlaceWithLocation('korea', address, '새 집', ...done),
    [atPoint],
  ],
  [
    "Naver's directory",
    (...done) =>
      routes.showAddNewPlaceWithNaverPlace(
        {
          name: '새 집',
          addressText: '',
          location: seoul,
          address: { ...address, type: 'space', spaces: [space] },
        },
        ...done,
      ),
    [inBuilding.replace('"{}"', '"{\\"text\\":\\"을지로 12\\"}"')],
  ],
  [
    "Google's directory",
    (...done) =>
      routes.showAddNewPlaceWithGooglePlace(
        {
          googleId: 'g1',
          name: '麺屋',
          nameEnglish: 'Menya',
          phoneNumber: '0355501234',
          address: abroad,
        },
        ...done,
      ),
    [
      atPoint,
      'name: "麺屋"',
      'nameTranslationDataJson: "{\\"en\\":\\"Menya\\"}"',
      'countryCallingCode: "81", phoneNumber: "0355501234"',
      'googleId: "g1"',
    ],
  ],
])('a new place from %s', async (_from, show, sent) => {
  const callback = jest.fn();
  show(callback, jest.fn());
  // Lets pending work of the route finish, so that the new page is on the stack before its props
  // are read.
  await new Promise(resolve => void setImmediate(resolve));
  const { passProps } = stacks.root.records.at(-1)!;
  stacks.root.slide();
  const form = open(stacks, makeAddNewPlacePage(passProps as never));
  void form.submit();
  // A second press while the first request is pending must not send another, hence the empty queue
  // below.
  void form.submit();
  const request = server.take('createPlace');
  expect(server.waiting()).toBe(0);
  for (const part of sent) expect(request.text).toContain(part);
  // The page has to be covered before the response arrives, or the callback would be expected.
  cover(stacks);
  await request.respondWith({ places: { createPlace: { eid: 'p9', timezoneOffset: 540 } } });
  expect(callback).not.toHaveBeenCalled(); // the user has left the page
});

test('a new place is added once if the user leaves the form during the request and sends it again', async () => {
  const callback = jest.fn();
  const props = { countryNid: 'korea', address: null, space, placeName: '새 집' };
  const openForm = () =>
    open(stacks, makeAddNewPlacePage({ ...props, callback, cancelCallback: jest.fn() }));
  // Two separate forms with equal values. The one response below has to serve both of them.
  void openForm().submit();
  void openForm().submit();
  const place = { eid: 'p9', timezoneOffset: 540 };
  await server.take('createPlace').respondWith({ places: { createPlace: place } });
  expect(server.waiting()).toBe(0);
  expect(callback).toHaveBeenCalledTimes(1);
});

test('a new place is found again if the response got lost, and not mistaken for its neighbour', async () => {
  const callback = jest.fn();
  const props = { countryNid: 'korea', address: null, space, placeName: '새 집' };
  const form = open(stacks, makeAddNewPlacePage({ ...props, callback, cancelCallback: jest.fn() }));
  void form.submit();
  // After a timeout the app cannot know whether the place was created, so the next submit has to
  // search for it first.
  await server.take('createPlace').end('timeout');
  void form.submit();
  const made = { eid: 'p9', name: '새 집', branch: '', location: seoul };
  // The neighbour comes first and has the same location, so taking the first result or comparing
  // locations alone would pick the wrong place.
  const places = [{ ...made, eid: 'p8', name: '옆집' }, made];
  await server
    .take('searchPlacesForPost')
    .respondWith({ map: { cell: { searchPlacesForPost: { places } } } });
  expect(callback).toHaveBeenCalledWith(made);

  // The lost place has been found by now, so sending the same values again means a second place
  // and must create one.
  const branch = makeAddNewPlacePage({ ...props, callback, cancelCallback: jest.fn() });
  void open(stacks, branch).submit();
  server.take('createPlace'); // a branch with the same name
});

test('the values entered for a place are restored after choosing another building', () => {
  const props = { countryNid: 'korea', address: null, space, placeName: '새 집' };
  // All forms that receive this same `drafts` object share the saved values.
  const shared = { callback: jest.fn(), cancelCallback: jest.fn(), drafts: {} };
  const form = makeAddNewPlacePage({ ...props, ...shared });
  form.setState({ subtype: '우동', phoneNumber: '0212345678' });
  form.saveWithBack();

  // Only the building differs, so the entered values return while the building's name comes from
  // the new props.
  const other = { ...space, name: '옆 건물' };
  expect(makeAddNewPlacePage({ ...props, ...shared, space: other }).state).toMatchObject({
    subtype: '우동',
    phoneNumber: '0212345678',
    spaceName: '옆 건물',
  });
  // Another place name, another Google id or a fresh `drafts` object each lead to the defaults
  // instead of the saved values.
  const defaults = { subtype: '한식', phoneNumber: '' };
  const nextDoor = { ...props, ...shared, placeName: '옆집' };
  expect(makeAddNewPlacePage(nextDoor).state).toMatchObject(defaults);
  const branch = { ...props, ...shared, googleId: 'g2' };
  expect(makeAddNewPlacePage(branch).state).toMatchObject(defaults);
  const another = { ...props, ...shared, drafts: {} };
  expect(makeAddNewPlacePage(another).state).toMatchObject(defaults);
});

test.each([
  [{ subtype: ' ', snsUrl: '' }, '상세업종을 입력하세요 / '],
  [{ subtype: '백반', snsUrl: '' }, undefined],
  [{ subtype: '백반', snsUrl: 'https://a' }, undefined],
  [{ subtype: '백반', snsUrl: 'http://' }, 'SNS/홈페이지 주소 형식이 올바르지 않습니다 / '],
  [{ subtype: '백반', snsUrl: 'HTTPS://a' }, 'SNS/홈페이지 주소 형식이 올바르지 않습니다 / '],
])('%o can be sent unless there is an error: %s', (fields, reason) => {
  expect(checkPlace(fields)).toBe(reason === undefined);
  expect(alertTexts()).toBe(reason);
});
