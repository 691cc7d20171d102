// oxlint-disable-next-line import/no-unassigned-import -- replaces the native modules
import '../core/testing';
import { samplePlace } from '../../sandbox/samples';
import type { PlaceRecord } from '../util/records';
import { linksOf } from './PlaceLinks';

/**
 * Spread before the values of each case, so a case names only the links it has and the rest stay
 * absent.
 */
const nowhere = { naverId: 0, googleId: '', snsUrl: '' };

// In Korea a Google id alone gives no link, while in Thailand the Naver id is passed over for
// Google. A naverId of null counts like 0.
test.each<[titles: string[], place: Partial<PlaceRecord>]>([
  [['네이버 리뷰', '홈피·SNS'], { naverId: 1100000977, snsUrl: 'https://instagram.com/p' }],
  [['구글 리뷰'], { countryNid: 'thailand', naverId: 1100000977, googleId: 'ChIJ' }],
  [['구글 리뷰'], { countryNid: 'thailand', googleId: 'ChIJ', name: '쏨땀 \ud83c' }], // half an emoji
  [[], { googleId: 'ChIJ' }],
  [[], { naverId: null }],
  [[], {}],
])('%j for %j', (titles, place) => {
  const links = linksOf(samplePlace({ countryNid: 'korea', ...nowhere, ...place }));
  expect(links.map(({ title }) => title)).toEqual(titles);
});
