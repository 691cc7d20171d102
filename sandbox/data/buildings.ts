import type { Coordinate } from '../../src/util/records';
import type { Random } from './random';
import type { StoredZone } from './zones';

export type Building = {
  id: number;
  name: string;
  countryNid: string;
  /** Square metres. */
  area: number;
  location: Coordinate;
  /** The outline, closed. */
  points: Coordinate[];
  zoneEid: string;
  /** Without the building's name: "서울 중구 을지로 123". */
  addressText: string;
  lotAddressText: string;
};

const metresPerDegree = 111_320;

/** A position `east` and `north` metres from another. */
export function move({ latitude, longitude }: Coordinate, east: number, north: number): Coordinate {
  const perLongitude = metresPerDegree * Math.cos((latitude * Math.PI) / 180);
  return {
    latitude: latitude + north / metresPerDegree,
    longitude: longitude + east / perLongitude,
  };
}

const nameStarts = [
  '한빛',
  '대성',
  '청운',
  '미래',
  '동양',
  '삼우',
  '은하',
  '신성',
  '태양',
  '우진',
  '명문',
  '세종',
  '하나로',
  '예원',
];
const nameEnds = ['빌딩', '빌딩', '타워', '상가', '프라자', '오피스텔', '센터'];

export function createBuildings(zone: StoredZone, count: number, firstId: number, random: Random) {
  return Array.from({ length: count }, (_, index): Building => {
    // Thicker towards the middle of the neighbourhood.
    const distance = zone.searchRadius * 0.9 * random.next() ** 0.7;
    const angle = random.next() * 2 * Math.PI;
    const location = move(zone.location, distance * Math.cos(angle), distance * Math.sin(angle));
    const width = random.int(12, 34);
    const depth = random.int(10, 26);
    const corner = (east: number, north: number) =>
      move(location, (east * width) / 2, (north * depth) / 2);
    return {
      id: firstId + index,
      name: random.chance(0.7) ? random.pick(nameStarts) + random.pick(nameEnds) : '',
      countryNid: 'korea',
      area: width * depth,
      location,
      points: [corner(-1, -1), corner(-1, 1), corner(1, 1), corner(1, -1), corner(-1, -1)],
      zoneEid: zone.eid,
      addressText: `서울 ${zone.cityName} ${random.pick(zone.streets)} ${random.int(3, 240)}`,
      lotAddressText: `서울 ${zone.cityName} ${zone.dong} ${random.int(1, 480)}-${random.int(1, 60)}`,
    };
  });
}
