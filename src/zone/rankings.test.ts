/*
 * Tests the rankings page node together with its queries. The fake server hands over a request by
 * a piece of its text, and the test answers it when it likes, which makes late and failed
 * responses easy to stage. `settle` then lets the page finish its work before the state is
 * checked.
 */
import { server, settle } from '../core/testing';
import { nodeIndex } from '../core/nodeIndex';
import { resetNodes } from '../core/resetNodes';
import { makeRankingsPage } from './makeRankingsPage';

jest.spyOn(nodeIndex.actions, 'log').mockImplementation(() => {});
beforeEach(resetNodes);

/**
 * The gid is the eid in capitals, so z1 and Z1 tell apart which of the two a request used.
 */
const zone = (zoneEid: string) => ({
  countryNid: 'korea',
  zoneEid,
  zoneGid: zoneEid.toUpperCase(),
  name: zoneEid,
});
const option = (eid: string, rankingKeywordName: string) => ({
  eid,
  gid: eid.toUpperCase(),
  name: eid,
  rankingKeywordName,
  costRating: null,
});
/**
 * Noodles have one price level and soup has none, which the test of price levels depends on.
 */
const noodles = { ...option('k1', '국수'), costRatingOptions: [option('k1cheap', '국수')] };
const soup = { ...option('k2', '국밥'), costRatingOptions: [] };

/**
 * Without keywords the zone gets an empty list, as one of the error cases below needs.
 */
const rankings = (zoneEid: string, ...keywords: object[]) => ({
  zones: {
    rankingZones: [zone('z1'), zone('z2')],
    rankingZone: { ...zone(zoneEid), randomRankingKeywords: keywords },
  },
});

/**
 * Opens the page on z1 with noodles as the first and therefore selected keyword.
 */
async function open() {
  const page = makeRankingsPage({ zoneGid: 'Z1', rankingKeywordGid: 'K1' });
  page.componentDidMount();
  await server.take('rankingZones').respondWith(rankings('z1', noodles, soup));
  await settle();
  return page;
}

test('the zone selected last is shown, whatever the order of the responses', async () => {
  const page = await open();
  expect(page.state).toMatchObject({ status: 'LOADED', zone: zone('z1'), keyword: noodles });
  page.selectRankingZoneWithKeyword(zone('z2'), soup);
  // Taken but left unanswered until z1 has its response, so the older request finishes last and
  // must be ignored.
  const older = server.take('z2');
  page.selectRankingZoneWithKeyword(zone('z1'), soup);
  await server.take('z1').respondWith(rankings('z1', soup, noodles));
  await older.respondWith(rankings('z2', noodles));
  await settle();
  expect(page.state).toMatchObject({ zone: zone('z1'), keyword: soup, keywords: [soup, noodles] });
});

test('a zone that fails to load shows no old rankings, and can be retried', async () => {
  const page = await open();
  page.selectRankingZoneWithKeyword(zone('z2'), soup);
  await server.take('z2').end('error');
  await settle();
  // The new zone's name stays although its load failed, and the keyword is null, so no ranking of
  // z1 can appear under z2.
  expect(page.state).toMatchObject({ status: 'NETWORK_ERROR', zone: zone('z2'), keyword: null });
  page.retry();
  await server.take('z2').respondWith(rankings('z2', soup));
  await settle();
  expect(page.state).toMatchObject({ status: 'LOADED', keyword: soup });
});

// The first case fails on the missing zone in `loadRankings`, the second on the empty list in
// `withKeywords`.
test.each([
  ['no zone', { zones: { rankingZones: [], rankingZone: null } }],
  ['a zone without keywords', rankings('z1')],
])('a link to %s shows an error', async (_, response) => {
  const page = makeRankingsPage({ zoneGid: 'Z9', rankingKeywordGid: 'K9' });
  page.componentDidMount();
  await server.take('Z9').respondWith(response);
  await settle();
  expect(page.state.status).toBe('존재하지 않는 랭킹입니다');
});

test('the other price levels stay available after one is selected', async () => {
  const page = await open();
  page.selectCost(noodles.costRatingOptions[0]!);
  // The option becomes the keyword but takes over the list of noodles, so the user can still
  // switch levels.
  expect(page.state.keyword).toEqual({
    ...noodles.costRatingOptions[0],
    costRatingOptions: noodles.costRatingOptions,
  });
});
