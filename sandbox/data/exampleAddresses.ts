import { timezoneOffsets } from './countries';
import { byTheRoad, type Example } from './exampleStates';

/** Places with unusual names, types and addresses, for testing the forms that correct them. */
export const exampleAddresses: Example[] = [
  {
    gid: 'rooftop',
    about: '층이 숫자가 아닌 곳 (옥상)',
    name: '별 헤는 옥상',
    place: () => ({ floorType: 'custom', floorNo: 0, floorCustom: '옥상', number: '' }),
  },
  {
    gid: 'unknown',
    about: '업종 아이콘을 모르는 곳',
    name: '무엇이든 파는 집',
    place: () => ({ icon: 'unknown' }),
  },
  {
    gid: 'tokyo',
    about: '도쿄, 영어 이름이 있고 구글에서도 찾을 수 있는 곳',
    name: '麺屋 月あかり',
    branch: '丸の内店',
    place: () => ({
      ...byTheRoad,
      countryNid: 'japan',
      nameTranslations: { en: 'Menya Tsukiakari' },
      branchTranslations: { en: 'Marunouchi' },
      countryCallingCode: '81',
      phoneNumber: '0355501234',
      stateName: '도쿄',
      cityName: '지요다구',
      regionName: '마루노우치',
      shortAddressText: '지요다구 마루노우치',
      addressText: '34 Marunouchi, Tokyo',
      location: { latitude: 35.6804, longitude: 139.7671 },
      timezoneOffset: timezoneOffsets['japan']!,
      googleId: 'gjapan1',
    }),
  },
  {
    gid: 'newyork',
    about: '뉴욕, 한국어 이름은 있고 한국어 지점명은 없는 곳',
    name: 'Moonlight Diner',
    branch: 'Williamsburg',
    place: () => ({
      ...byTheRoad,
      countryNid: 'us',
      nameTranslations: { ko: '달빛 다이너' },
      countryCallingCode: '1',
      phoneNumber: '7185550142',
      stateName: '뉴욕',
      cityName: '브루클린',
      regionName: '윌리엄스버그',
      shortAddressText: '브루클린 윌리엄스버그',
      addressText: '122 Bedford Avenue, New York',
      location: { latitude: 40.7178, longitude: -73.9575 },
      timezoneOffset: timezoneOffsets['us']!,
      googleId: '',
    }),
  },
];
