import type { PlaceRecord } from './records';
import { encoded } from './webAddress';

type MappedPlace = Pick<PlaceRecord, 'name' | 'addressText' | 'location' | 'naverId'>;

/** The settings that Kakao requires of an app that opens its navigation. */
interface KakaoNaviSettings {
  appId: string;
  kakaoNaviKey: string;
  kakaoNaviSdkKey: string;
}

interface MapApp {
  /** The name in the list of apps. */
  option: string;
  /** Null if the app cannot be opened by a link. */
  link: string | null;
  /** The message if the app is not installed. */
  missingText: string;
}

/** The values have to be encoded already: some of these apps accept only a plain comma, others only "%2C". */
const buildUrl = (baseUrl: string, query: Record<string, string | number>) =>
  `${baseUrl}?${Object.entries(query)
    .map(([key, value]) => `${key}=${value}`)
    .join('&')}`;

/** The navigation apps for places in Korea. */
export function koreanMapApps(
  place: MappedPlace,
  os: 'android' | 'ios',
  settings: KakaoNaviSettings,
): MapApp[] {
  const { latitude, longitude } = place.location;
  const name = encoded(place.name);
  const isAndroid = os === 'android';
  const naverId = place.naverId ?? 0;

  return [
    {
      option: '네이버 지도',
      link: buildUrl('navermaps://', {
        version: 2,
        app: 'Y',
        appMenu: 'location',
        menu: 'location',
        ...(naverId > 0 && { pinType: 'site', pinId: naverId }),
        lat: latitude,
        lng: longitude,
        title: encoded(place.addressText),
      }),
      missingText: '네이버 지도 앱을 설치하세요',
    },
    {
      option: '카카오맵',
      link: buildUrl('kakaomap://look', { p: `${latitude},${longitude}` }),
      missingText: '카카오맵 앱을 설치하세요',
    },
    {
      option: 'T맵',
      link: isAndroid
        ? buildUrl('tmap://route', { goalname: name, goalx: longitude, goaly: latitude })
        : buildUrl('tmap://', { rGoName: name, rGoX: longitude, rGoY: latitude }),
      missingText: '티맵 앱을 설치하세요',
    },
    {
      option: '원내비(KT)',
      link: isAndroid
        ? null
        : buildUrl('ollehnavi://ollehnavi.kt.com/navigation.req', {
            method: 'routeguide',
            end: `(${longitude},${latitude})`,
          }),
      missingText: isAndroid
        ? '원내비 앱 연동은 안드로이드 기기에서는 지원되지 않습니다.'
        : '원내비 앱을 설치하세요',
    },
    {
      option: '카카오내비',
      link: isAndroid
        ? kakaoNaviLinkOnAndroid(place, settings)
        : buildUrl('kimgisa://navigate', {
            name,
            coord_type: 'wgs84',
            pos_x: longitude,
            pos_y: latitude,
            key: settings.kakaoNaviKey,
          }),
      missingText: '카카오내비 앱을 설치하세요',
    },
    isAndroid
      ? {
          option: '구글지도',
          link: buildUrl('https://www.google.com/maps/search/', {
            api: 1,
            query: `${latitude}%2C${longitude}`,
          }),
          missingText: '구글지도 앱을 설치하세요',
        }
      : {
          option: '애플지도',
          link: buildUrl('https://maps.apple.com/', {
            q: name,
            sll: `${latitude}%2C${longitude}`,
          }),
          missingText: '애플지도 앱을 설치하세요',
        },
  ];
}

/** Kakao's app accepts only links that look as if its own SDK had created them. */
function kakaoNaviLinkOnAndroid(
  { name, location }: MappedPlace,
  { appId, kakaoNaviSdkKey }: KakaoNaviSettings,
): string {
  const extras = {
    KA: `sdk/2.7.1 sdk_type/swift os/ios-14.7.1 lang/ko-KR res/390x844 device/iPhone origin/${appId} app_ver/3.0`,
    appPkg: appId,
  };
  const parameters = {
    destination: { name, x: location.longitude, y: location.latitude },
    option: { coord_type: 'wgs84' },
  };
  return buildUrl('kakaonavi-sdk://navigate', {
    apiver: '1.0',
    appkey: kakaoNaviSdkKey,
    extras: encodeURIComponent(JSON.stringify(extras)),
    param: encodeURIComponent(JSON.stringify(parameters)),
  });
}

/** The links for places in other countries. Google's website is used if its app is missing. */
export function worldMapLinks({ addressText, location }: MappedPlace) {
  const position = `${location.latitude},${location.longitude}`;
  const q = encoded(addressText);
  return {
    apple: buildUrl('https://maps.apple.com/', { ll: position, z: 10, q }),
    googleApp: buildUrl('comgooglemaps://', { center: position, zoom: 10, views: '', q }),
    googleWeb: buildUrl('https://www.google.com/maps', { z: 19, t: 'm', ll: position, q }),
  };
}
