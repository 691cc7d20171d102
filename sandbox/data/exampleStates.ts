/*
 * Describes example places as a few fields laid over a generated place. createExamplePlace finds a
 * kind by `subtype`, generates the place, sets plain values such as status 'open' and popularity
 * 0, and spreads the result of `place` last, so that result wins. For the gids `famous` and
 * `oldrating`, createExamples also adds posts or ratings.
 */
import type { PlaceStatus } from '../../src/util/apiTypes';
import { timezoneOffsets } from './countries';
import { longNamesMenu, snackBarMenu } from './exampleMenus';
import type { StoredPlace } from './places';

const day = 86_400_000;

/**
 * `subtype` has to match a subtype in placeKinds; without one, '백반' is used. `place` is a function
 * because some fields depend on the world's start.
 */
export type Example = {
  /** The last part of its link: https://nuvico.kr/p/famous */
  gid: string;
  about: string;
  name: string;
  branch?: string;
  subtype?: string;
  place?: (now: Date) => Partial<StoredPlace>;
};

/** The address fields of a place without a building. */
export const byTheRoad = {
  spaceId: 0,
  floorType: 'unknown',
  floorNo: 0,
  number: '',
  altAddressText: '',
  naverId: null,
} as const;

/**
 * Returns a function, as `place` expects; the status it yields replaces the default 'open'.
 */
const closed = (status: PlaceStatus) => () => ({ status });

/** Places that cover every state of a place's page. */
export const exampleStates: Example[] = [
  {
    gid: 'famous',
    about: '리뷰 500개, 사진 200장, 친구 25명이 평가하고 핀한 곳',
    name: '해운대 큰솥국밥',
    subtype: '국밥',
    place: () => ({ popularity: 99, status: 'open' }),
  },
  {
    gid: 'empty',
    about: '아직 아무것도 없는 곳',
    name: '새벽 찻집',
    subtype: '찻집',
    place: () => ({ menu: [], costRange: null, phoneNumber: '', snsUrl: '', naverId: null }),
  },
  { gid: 'opening', about: '개업 준비중', name: '내일부터 칼국수', place: closed('to_open') },
  { gid: 'resting', about: '휴업중', name: '잠시만 식당', place: closed('temporarily_closed') },
  { gid: 'closed', about: '폐점', name: '그때 그 집', place: closed('permanently_closed') },
  {
    gid: 'expired',
    about: '기간이 끝난 행사',
    name: '겨울 포장마차 축제',
    place: closed('expired'),
  },
  {
    gid: 'reported',
    about: '이름, 주소, 폐점 신고를 확인하는 중',
    name: '이름 바뀐 식당',
    place: () => ({
      reported: new Set(['closingReported', 'nameUpdateReported', 'spaceUpdateReported']),
    }),
  },
  {
    gid: 'watched',
    about: '평가를 모니터링하는 중',
    name: '별이 다섯 개',
    // Counted from the world's start, so the warning still has ten days to run at that moment.
    place: now => ({ showManipulationWarningUntil: new Date(now.getTime() + 10 * day) }),
  },
  {
    gid: 'abroad',
    about: '해외 (방콕)',
    name: 'Jok Prince',
    subtype: '태국음식',
    // Replaces the address of the Busan building that createExamplePlace picks for every example.
    // A field left out here keeps its generated value.
    place: () => ({
      ...byTheRoad,
      countryNid: 'thailand',
      altName: 'โจ๊กปรินซ์',
      countryCallingCode: '66',
      phoneNumber: '0816111111',
      stateName: '방콕',
      cityName: '방락',
      regionName: '방락',
      shortAddressText: '방락',
      addressText: '1391 Charoen Krung Rd, Bang Rak, Bangkok',
      location: { latitude: 13.7221, longitude: 100.5149 },
      timezoneOffset: timezoneOffsets['thailand']!,
      googleId: 'ChIJsandboxJokPrince',
    }),
  },
  { gid: 'oldrating', about: '나와 친구가 별점이 생기기 전에 평가한 곳', name: '십 년 전 그 맛' },
  {
    gid: 'longname',
    about: '이름, 지점명, 메뉴명이 긴 곳',
    name: '할머니가 새벽부터 끓이는 진짜 가마솥 한우사골곰탕',
    branch: '부산해운대해수욕장역점',
    place: () => ({ menu: longNamesMenu }),
  },
  {
    gid: 'snackbar',
    about: '메뉴가 60가지인 곳',
    name: '없는 것 빼고 다 있는 분식',
    place: () => ({ menu: snackBarMenu }),
  },
];
