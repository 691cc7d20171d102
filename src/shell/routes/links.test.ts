// oxlint-disable-next-line import/no-unassigned-import -- it mocks the phone
import '../../core/testing';
import { openLink } from '../../platform/links';
import { routes } from './routesNode';

jest.mock('../../platform/links', () => ({ openLink: jest.fn(() => Promise.resolve()) }));

const https = { page: null, type: 'external_link', protocol: 'https' };
const http = { ...https, protocol: 'http' };
const nuvik = { ...https, protocol: 'nuvik' };
const kakao = { ...https, protocol: 'kakao' };

const season = { name: '', scrollToZoneSeasonMasters: true };

test.each([
  ['https://nuvico.kr/p/Ab3', 'showPlacePageWithGid', 'Ab3', null, https],
  ['http://any.host/place/Ab3', 'showPlacePageWithGid', 'Ab3', null, http],
  ['nuvik:///place/Ab3/some-name/more', 'showPlacePageWithGid', 'Ab3', null, nuvik],
  ['https://nuvico.kr/item/Ab3/name', 'showItemPageWithGid', 'Ab3', null, https],
  ['https://nuvico.kr/i/Ab3', 'showItemPageWithGid', 'Ab3', null, https],
  [
    'https://nuvico.kr/posts/tag/%EA%B5%AD%EC%88%98',
    'showTaggedPosts',
    '국수',
    { referrer: https },
  ],
  ['https://nuvico.kr/zone/Z1?zone_season_masters', 'showZonePageWithGid', 'Z1', season, https],
  [
    'https://nuvico.kr/zone/Z1/%EC%84%B1%EC%88%98',
    'showZonePageWithGid',
    'Z1',
    { name: '성수', scrollToZoneSeasonMasters: false },
    https,
  ],
  ['https://nuvico.kr/theme/T1', 'showThemePageWithGid', 'T1', { name: '' }, https],
  ['https://nuvico.kr/rankings/zone/korea//K9', 'showZoneRankingPage', 'korea', '', 'K9', https],
  [
    'https://nuvico.kr/rankings/zone/korea/Z1/K9/x',
    'showZoneRankingPage',
    'korea',
    'Z1',
    'K9',
    https,
  ],
  ['https://nuvico.kr/post/E7', 'showPostPage', 'E7', null, { referrer: https }],
  ['https://nuvico.kr/some.one/posts/12', 'showPostPageWithUserLoginAndNo', 'some.one', 12, https],
  ['https://nuvico.kr/some_one', 'showUserPageWithLogin', 'some_one', https],
  ['kakao1f://kakaolink?type=place&placeGid=Ab3', 'showPlacePageWithGid', 'Ab3', null, kakao],
  ['kakao1f://kakaolink?type=item&productGid=Ab3', 'showItemPageWithGid', 'Ab3', null, kakao],
  ['kakao1f://kakaolink?type=user&userLogin=abc', 'showUserPageWithLogin', 'abc', kakao],
] as const)('%s calls %s', (url, opener, ...args: readonly unknown[]) => {
  const open = jest.spyOn(routes, opener).mockReturnValue();
  routes.openUrl(url);
  expect(open).toHaveBeenCalledWith(...args);
});

test('an error in the page is not treated as a malformed link', () => {
  jest.spyOn(routes, 'showPostPage').mockImplementation(() => {
    throw new TypeError('a fault of ours');
  });
  expect(() => routes.openUrl('https://nuvico.kr/post/E7')).toThrow('a fault of ours');
});

test.each([
  ['https://nuvico.kr/', 'showWebView'],
  ['https://nuvico.kr/item/Ab3/name/extra', 'showWebView'],
  ['https://other.kr/item/Ab3/name/extra', 'openLink'],
  ['nuvik:///item/Ab3/name/extra', null],
  ['kakao1f://kakaolink?type=user&userLogin=some.one', null],
  ['kakao1f://kakaolink?userLogin=abc&type=user', null],
  ['ftp://nuvico.kr/p/Ab3', null],
  ['https://nuvico.kr/posts/tag/%E0%A4%A', null],
  ['no link', null],
])('%s is not a page of the app', (url, way) => {
  const showWebView = jest.spyOn(routes, 'showWebView').mockResolvedValue();
  jest.clearAllMocks();
  routes.openUrl(url);
  expect(showWebView.mock.calls).toEqual(way === 'showWebView' ? [[url]] : []);
  expect(jest.mocked(openLink).mock.calls).toEqual(way === 'openLink' ? [[url]] : []);
});
