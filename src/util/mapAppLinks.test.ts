/*
 * Checks the complete links that koreanMapApps and worldMapLinks build for one place, on both
 * systems. The expected strings fix the order of the query parameters and the encoding of each
 * comma, since the apps differ in what they accept.
 */
import { koreanMapApps, worldMapLinks } from './mapAppLinks';

/**
 * The quotes, the blank and the Hangul make a missing encoding show up in the links.
 */
const place = {
  name: '"한강" 식당',
  addressText: '세종대로 110',
  location: { latitude: 37.5665, longitude: 126.978 },
  naverId: null,
};
const settings = { appId: 'kr.nuvico.app', kakaoNaviKey: 'abc', kakaoNaviSdkKey: 'def' };
/**
 * Without a naverId the Naver link has no pinType and pinId, as the iOS test expects.
 */
const linksOn = (os: 'android' | 'ios', naverId: number | null = null) =>
  koreanMapApps({ ...place, naverId }, os, settings).map(({ link }) => link);

const name = encodeURIComponent(place.name);
const address = encodeURIComponent(place.addressText);

test('links to the apps on iOS', () => {
  expect(linksOn('ios')).toEqual([
    `navermaps://?version=2&app=Y&appMenu=location&menu=location&lat=37.5665&lng=126.978&title=${address}`,
    'kakaomap://look?p=37.5665,126.978',
    `tmap://?rGoName=${name}&rGoX=126.978&rGoY=37.5665`,
    'ollehnavi://ollehnavi.kt.com/navigation.req?method=routeguide&end=(126.978,37.5665)',
    `kimgisa://navigate?name=${name}&coord_type=wgs84&pos_x=126.978&pos_y=37.5665&key=abc`,
    `https://maps.apple.com/?q=${name}&sll=37.5665%2C126.978`,
  ]);
});

test('links to the apps on Android', () => {
  // The order of the list matters here; the gap skips KakaoMap, whose link does not depend on the
  // system.
  const [naver, , tmap, oneNavi, kakaoNavi, google] = linksOn('android', 11_679_435);
  expect(naver).toContain('&pinType=site&pinId=11679435&lat=');
  expect(tmap).toBe(`tmap://route?goalname=${name}&goalx=126.978&goaly=37.5665`);
  expect(oneNavi).toBeNull();
  expect(google).toBe('https://www.google.com/maps/search/?api=1&query=37.5665%2C126.978');

  // URLSearchParams undoes the percent encoding, so the JSON can be compared as an object.
  const parameters = new URLSearchParams(kakaoNavi!.split('?')[1]);
  expect(parameters.get('appkey')).toBe('def');
  expect(JSON.parse(parameters.get('param')!)).toEqual({
    destination: { name: place.name, x: 126.978, y: 37.5665 },
    option: { coord_type: 'wgs84' },
  });
});

test('links to places abroad', () => {
  expect(worldMapLinks(place)).toEqual({
    apple: `https://maps.apple.com/?ll=37.5665,126.978&z=10&q=${address}`,
    googleApp: `comgooglemaps://?center=37.5665,126.978&zoom=10&views=&q=${address}`,
    googleWeb: `https://www.google.com/maps?z=19&t=m&ll=37.5665,126.978&q=${address}`,
  });
});
