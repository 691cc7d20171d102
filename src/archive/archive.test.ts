/*
 * Checks the archive through its page node, without rendering any view. Apart from the table for
 * `ratingLine`, a test opens a list, answers its requests by hand, emits app events and reads back
 * the entries and the count. Because the test decides when a response arrives, it can place news
 * or new filters before it. Nodes, recorded requests and the login are shared state, so they are
 * set up anew before each test, and each test that opens a page unmounts it at the end.
 */
import { server, settle } from '../core/testing';
import { sampleItem, samplePlace, samplePost, sampleUser } from '../../sandbox/samples';
import { placeUpdated, postUpdated, postRemoved } from '../core/appEvents';
import { nodeIndex } from '../core/nodeIndex';
import { resetNodes } from '../core/resetNodes';
import type { OldRating } from '../util/apiTypes';
import type { Rating } from '../util/records';
import { itemLists, placeLists } from './archiveLists';
import type { ArchiveMode } from './archiveLists';
import { makeArchivePage } from './makeArchivePage';
import { ratingLine } from './ratingLine';

const stars = (rating: number): Rating => ({ mode: 'star', rating, ratingOld: null });
const oldRating = (ratingOld: OldRating | null): Rating => ({ mode: 'old', rating: 0, ratingOld });

// The last word depends on more than the mode: a review with stars ends in 평가, one with an old
// rating or no stars in 리뷰. Null means no line at all. A pin without a rating still shows its
// date, but one with a rating of 0 stars shows nothing.
test.each<[ArchiveMode, Rating | null, string | null]>([
  ['rated', stars(4), '4.0, 2024. 3 평가'],
  ['rated', oldRating('subpar'), '별로, 2024. 3 평가'],
  ['rated', oldRating(null), '2024. 3 평가'],
  ['rated', null, null],
  ['rated', stars(0), null],
  ['reviewed', stars(3.5), '3.5, 2024. 3 평가'],
  ['reviewed', oldRating('recommend'), '추천, 2024. 3 리뷰'],
  ['reviewed', stars(0), '2024. 3 리뷰'],
  ['pinned', stars(5), '5.0, 2024. 3 핀함'],
  ['pinned', null, '2024. 3 핀함'],
  ['pinned', stars(0), null],
  ['saved', oldRating('good'), '좋음, 2024. 3 저장함'],
  ['saved', oldRating('deferred'), '보류, 2024. 3 저장함'],
])('an entry in "%s" with the rating %j shows %s', (mode, rating, text) => {
  // Months count from 0, so 2 is March.
  const line = ratingLine(mode, { rating, date: new Date(2024, 2, 7) });
  const parts = line && [line.stars, line.oldRatingLabel?.word, line.date];
  // A null line stays null. Otherwise missing stars or labels are dropped, so that they leave no
  // stray comma.
  expect(parts && parts.filter(part => part !== undefined).join(', ')).toBe(text);
});

const march = '2024-03-07T12:00:00.000Z';
const april = new Date('2024-04-01T00:00:00.000Z');
/**
 * The rating lies on the entry itself, beside `ratedAt`, which is how `toEntry` tells it from a
 * review or a pin.
 */
const rated = (eid: string, rating = stars(4)) => ({
  ...rating,
  tid: `t-${eid}`,
  ratedAt: march,
  place: { ...samplePlace({ eid }), cityName: '' },
});
/**
 * Having neither `post` nor `ratedAt`, this is read as a pin, dated by `createdAt`.
 */
const pinned = (eid: string) => ({
  tid: `t-${eid}`,
  createdAt: march,
  place: { ...samplePlace({ eid }), userRating: null, cityName: '' },
});
/**
 * Every review is about place "a", so only `tid` and `createdAt` tell two of them apart.
 */
const review = (tid: string, createdAt: string) => ({
  tid,
  post: { mode: 'star', rating2: 3, ratingOld: null, createdAt, defaultPhoto: null },
  place: rated('a').place,
});
/**
 * The count is independent of the ids, as the server counts all matches but sends one page.
 */
const ratedResponse = (count: number, ...eids: string[]) => ({
  me: { placeRatingsCount: count, placeRatings: eids.map(eid => rated(eid)) },
});

beforeEach(() => {
  resetNodes();
  server.requests.length = 0;
  // News of a post counts as the viewer's own only if its author has the eid of this user.
  nodeIndex.login.setState({ user: sampleUser({ eid: 'me' }) as never });
});

function open(mode: ArchiveMode, lists = placeLists) {
  const page = makeArchivePage(lists);
  page.componentDidMount();
  page.select(mode);
  const list = page.shown();
  // A function, so that each call reads the current state instead of a snapshot from the time of
  // opening.
  const shown = () =>
    list.entries.state.entries
      .filter(({ isRemoved }) => !isRemoved)
      .map(({ subject }) => subject.eid);
  return { page, list, shown };
}

test('unpinning removes a place from the pinned ones, pinning it again restores it, and paging goes on without it', async () => {
  const { page, list, shown } = open('pinned');
  const request = server.take('pinnedPlacesCount');
  // This news comes while the request is still waiting, so it must be applied to the entries that
  // arrive later.
  placeUpdated.emit({ eid: 'a', userPin: null }); // the response may still contain it
  await request.respondWith({
    me: { pinnedPlacesCount: 9, pinnedPlaces: ['a', 'b', 'c'].map(pinned) },
  });
  expect(shown()).toEqual(['b', 'c']);
  // The server's 9 less the unpinned "a".
  expect(list.count()).toBe(8);

  placeUpdated.emit({ eid: 'c', userPin: null });
  const pin = {
    memo: '',
    linkUrl: '',
    createdAt: april,
    createdAtInSeconds: 0,
    ratedAtInSeconds: 0,
  };
  placeUpdated.emit({ eid: 'a', userPin: pin });
  expect(shown()).toEqual(['a', 'b']);
  // Still 8: "c" has left and "a" has come back.
  expect(list.count()).toBe(8);

  list.entries.endReached();
  // "c" is gone and "a" has a new pin date, so "b" is the last entry whose place in the server's
  // order still holds. The response repeats "a", which must not appear twice.
  await server
    .take('after: \\"t-b\\"')
    .respondWith({ me: { pinnedPlaces: ['a', 'd'].map(pinned) } });
  expect(shown()).toEqual(['a', 'b', 'd']);
  page.componentWillUnmount();
});

test('a new rating updates the card, and deleting the rating leaves a card without one', async () => {
  const { page, list } = open('rated');
  await server.take('placeRatingsCount').respondWith({
    me: {
      placeRatingsCount: 3,
      placeRatings: [rated('a'), rated('b', oldRating('good')), rated('c')],
    },
  });
  // Without filters, the count of the list is the viewer's total, so it also goes into the login
  // record.
  expect(nodeIndex.login.state.user?.placeRatingsCount).toBe(3);

  // A place page emits its rating even if that has not changed.
  const asBefore = { ...stars(4), ratedAt: new Date(march) };
  placeUpdated.emit({ eid: 'a', name: '새 이름', userRating: asBefore });
  // Unlike an unpinned place, an entry without its rating stays in the list, so the count below
  // remains 3.
  placeUpdated.emit({ eid: 'b', userRating: null });
  placeUpdated.emit({ eid: 'c', userRating: { ...stars(2.5), ratedAt: april } });
  const { entries } = list.entries.state;
  expect(entries.map(entry => ratingLine('rated', entry)?.stars)).toEqual([
    '4.0',
    undefined,
    '2.5',
  ]);
  expect(ratingLine('rated', entries[1]!)).toBeNull();
  expect(entries[0]!.subject.name).toBe('새 이름');
  expect(list.count()).toBe(3);

  list.entries.endReached();
  server.take('after: \\"t-a\\"'); // the others have moved in the order of the server
  page.componentWillUnmount();
});

test('updates reach the right review, even if a place has several', async () => {
  const { page, list } = open('reviewed');
  await server.take('postPlacesCount').respondWith({
    me: {
      postPlacesCount: 2,
      postPlaces: [review('new', april.toISOString()), review('old', march)],
    },
  });
  const photo = { uri: 'noodles.jpg', width: 1, height: 1 };
  const post = samplePost({ user: sampleUser({ eid: 'me' }), place: samplePlace({ eid: 'a' }) });
  // The creation date picks the review: March matches only "old", although both are about place
  // "a".
  postUpdated.emit({ ...post, createdAt: new Date(march), ...stars(5), photos: [photo] });
  expect(list.entries.state.entries.map(({ rating }) => rating?.rating)).toEqual([3, 5]);
  expect(list.entries.state.entries[1]!.photo?.uri).toBe('noodles.jpg');

  // April matches "new". The archive's entries hold no post ids, so the eid cannot decide here.
  postRemoved.emit({ eid: 'po1', deletedFrom: 'a', createdAt: april });
  expect(list.entries.state.entries.map(({ isRemoved }) => isRemoved)).toEqual([true, undefined]);
  expect(list.count()).toBe(1);
  page.componentWillUnmount();
});

test('only the latest filters apply, and an error clears the previous entries', async () => {
  const { page, list, shown } = open('rated');
  // Kept unanswered until the filters have changed, so that its response arrives last.
  const first = server.take('placeRatingsCount');
  list.select({ typeKeyword: '카페' });
  await server.take('typeKeyword: \\"카페\\"').respondWith(ratedResponse(2, 'c'));
  await first.respondWith(ratedResponse(7, 'a'));
  expect(shown()).toEqual(['c']);
  expect(list.count()).toBe(2);
  // The outdated response must not reach the login record either.
  expect(nodeIndex.login.state.user?.placeRatingsCount).not.toBe(7);

  list.select({ typeKeyword: null, sortOrder: 'oldest' });
  // The previous count stays while the new request is waiting.
  expect(list.count()).toBe(2);
  await server.take('sortOrder: \\"oldest\\"').end('error');
  expect(shown()).toEqual([]);
  expect(list.entries.state.loadingStatus).toBe('NETWORK_ERROR');

  // Loads again with the same filters. The type is no longer restricted, so 7 is a total again and
  // is stored, whatever the sort order.
  void list.entries.fetch();
  await server.take('sortOrder: \\"oldest\\"').respondWith(ratedResponse(7, 'a'));
  expect(nodeIndex.login.state.user?.placeRatingsCount).toBe(7);
  page.componentWillUnmount();
});

test('a tab loads only once, and its items know that the viewer has rated and saved them', async () => {
  const { page, list, shown } = open('saved', itemLists);
  const item = { ...sampleItem({ eid: 'i1' }), userRating: stars(4) };
  await server.take('savedItemsCount').respondWith({
    me: { savedItemsCount: 1, savedItems: [{ tid: 't', createdAt: march, item }] },
  });
  // Takes the request for the rated list out of the queue and leaves it unanswered, so that
  // `waiting` counts only what the tab changes below would add.
  server.take('itemRatingsCount');
  page.select('rated');
  page.select('saved');
  await settle();
  expect(server.waiting()).toBe(0);
  expect(shown()).toEqual(['i1']);
  // The save comes from the entry's own `createdAt`, as the response has no `userSave`.
  const known = { userRating: stars(4), userSave: { createdAt: new Date(march) } };
  expect(list.entries.state.entries[0]!.subject).toMatchObject(known);
  page.componentWillUnmount();
});
