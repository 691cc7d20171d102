import type { PlaceRecord } from './records';
import { encoded } from './webAddress';

type MappedPlace = Pick<PlaceRecord, 'name' | 'addressText' | 'location' | 'naverId'>;

/** What Kakao asks of an app that opens its navigation. */
interface KakaoNaviSettings {
  appId: string;
  kakaoNaviKey: string;
  kakaoNaviSdkKey: string;
}

interface MapApp {
  /** The label in the list of apps. */
  option: string;
  /** Null where the app takes no links. */
  link: string | null;
  /** What to say when no app on the phone takes the link. */
  missingText: string;
}

/** Values come encoded: some of these apps read a comma only as it stands, others only as "%2C". */
const withQuery = (address: string, query: Record<string, string | number>) =>
  `${address}?${Object.entries(query)
    .map(([key, value]) => `${key}=${value}`)
    .join('&')}`;

/** The apps that lead to a place in Korea. */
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
      link: withQuery('navermaps://', {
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
      link: withQuery('kakaomap://look', { p: `${latitude},${longitude}` }),
      missingText: '카카오맵 앱을 설치하세요',
    },
    {
      option: 'T맵',
      link: isAndroid
        ? withQuery('tmap://route', { goalname: name, goalx: longitude, goaly: latitude })
        : withQuery('tmap://', { rGoName: name, rGoX: longitude, rGoY: latitude }),
      missingText: '티맵 앱을 설치하세요',
    },
    {
      option: '원내비(KT)',
      link: isAndroid
        ? null
        : withQuery('ollehnavi://ollehnavi.kt.com/navigation.req', {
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
        : withQuery('kimgisa://navigate', {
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
          link: withQuery('https://www.google.com/maps/search/', {
            api: 1,
            query: `${latitude}%2C${longitude}`,
          }),
          missingText: '구글지도 앱을 설치하세요',
        }
      : {
          option: '애플지도',
          link: withQuery('https://maps.apple.com/', {
            q: name,
            sll: `${latitude}%2C${longitude}`,
          }),
          missingText: '애플지도 앱을 설치하세요',
        },
  ];
}

/** Kakao's app takes only links that look as if its own library for apps had made them. */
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
  return withQuery('kakaonavi-sdk://navigate', {
    apiver: '1.0',
    appkey: kakaoNaviSdkKey,
    extras: encodeURIComponent(JSON.stringify(extras)),
    param: encodeURIComponent(JSON.stringify(parameters)),
  });
}

/** The links to a place anywhere else; Google's web page serves where its app is missing. */
export function worldMapLinks({ addressText, location }: MappedPlace) {
  const position = `${location.latitude},${location.longitude}`;
  const q = encoded(addressText);
  return {
    apple: withQuery('https://maps.apple.com/', { ll: position, z: 10, q }),
    googleApp: withQuery('comgooglemaps://', { center: position, zoom: 10, views: '', q }),
    googleWeb: withQuery('https://www.google.com/maps', { z: 19, t: 'm', ll: position, q }),
  };
}
