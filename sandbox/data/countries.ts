import type { Coordinate } from '../../src/util/records';

/** The countries that the sandbox knows, as rectangles. */
const countries: [nid: string, south: number, west: number, north: number, east: number][] = [
  ['korea', 33.0, 124.5, 38.6, 129.7],
  ['japan', 30.0, 129.7, 45.6, 146.0],
  ['taiwan', 21.8, 120.0, 25.4, 122.1],
  ['hongkong', 22.1, 113.8, 22.6, 114.5],
  ['thailand', 5.6, 97.3, 20.5, 102.3],
  ['vietnam', 8.5, 102.3, 23.4, 109.5],
  ['singapore', 1.1, 103.6, 1.5, 104.1],
  ['italy', 36.6, 6.6, 45.5, 18.5],
  ['france', 42.3, -4.8, 51.1, 6.6],
  ['us', 24.5, -125.0, 49.4, -66.9],
];

/** Minutes east of UTC, without daylight saving time. */
export const timezoneOffsets: Record<string, number> = {
  korea: 540,
  japan: 540,
  taiwan: 480,
  hongkong: 480,
  singapore: 480,
  thailand: 420,
  vietnam: 420,
  italy: 60,
  france: 60,
  us: -300,
};

/** Null at sea and where the country is not known. */
export function countryAt({ latitude, longitude }: Coordinate): string | null {
  const found = countries.find(
    ([, south, west, north, east]) =>
      latitude >= south && latitude <= north && longitude >= west && longitude <= east,
  );
  return found?.[0] ?? null;
}

const regions: [
  state: string,
  city: string,
  street: string,
  latitude: number,
  longitude: number,
][] = [
  ['서울', '중구', '세종대로', 37.5665, 126.978],
  ['인천', '중구', '제물량로', 37.4738, 126.6216],
  ['경기', '수원시 팔달구', '행궁로', 37.2817, 127.0143],
  ['강원', '강릉시', '경강로', 37.7519, 128.8761],
  ['대전', '중구', '중앙로', 36.3284, 127.4213],
  ['전북', '전주시 완산구', '전라감영로', 35.8151, 127.1459],
  ['광주', '동구', '충장로', 35.1468, 126.9198],
  ['대구', '중구', '동성로', 35.8694, 128.5937],
  ['부산', '해운대구', '구남로', 35.1587, 129.1604],
  ['제주', '제주시', '관덕로', 33.5126, 126.5219],
];

/** Makes up a street address for any point in Korea: "부산 해운대구 구남로 41". */
export function streetAddressAt({ latitude, longitude }: Coordinate): string {
  const [state, city, street] = regions.reduce((best, region) => {
    const distance = ([, , , lat, lng]: typeof region) =>
      Math.hypot(lat - latitude, (lng - longitude) * 0.8);
    return distance(region) < distance(best) ? region : best;
  });
  const number =
    1 + (Math.abs(Math.round(latitude * 1e4) * 31 + Math.round(longitude * 1e4)) % 290);
  return `${state} ${city} ${street} ${number}`;
}
