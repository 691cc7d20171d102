/*
 * Turns a nested table of districts and their neighbourhoods into one flat list of zones. Ids come
 * from positions in the table, and a neighbourhood points to its district by an id computed from
 * the same position. Districts are therefore numbered first, and the neighbourhoods continue from
 * their count.
 */
import type { Coordinate } from '../../src/util/records';

/** A neighbourhood, or a district that holds several. */
export type StoredZone = {
  eid: string;
  /**
   * Carries the same number as `eid`: z7 goes with Zn7.
   */
  gid: string;
  name: string;
  countryNid: string;
  location: Coordinate;
  zoomLevel: number;
  searchRadius: number;
  /** The district that contains the neighbourhood; null for districts. */
  largeZoneEid: string | null;
  /**
   * Neighbourhoods take this from their district.
   */
  groupName: string;
  /** Parts of the addresses in a neighbourhood: city district (구), neighbourhood (동) and streets. */
  cityName: string;
  /**
   * Can differ from the zone's name: 서촌 has 통인동. Empty for districts, like the city name.
   */
  dong: string;
  streets: string[];
};

type District = {
  name: string;
  groupName: string;
  location: Coordinate;
  neighbourhoods: [
    name: string,
    latitude: number,
    longitude: number,
    cityName: string,
    dong: string,
    streets: string[],
  ][];
};

/**
 * Order matters here. A new district, even at the end, raises the ids of all neighbourhoods by
 * one, and a new neighbourhood raises those after it.
 */
const districts: District[] = [
  {
    name: '종로·을지로',
    groupName: '서울',
    location: { latitude: 37.5702, longitude: 126.9835 },
    neighbourhoods: [
      ['시청·을지로', 37.5664, 126.9798, '중구', '을지로동', ['을지로', '남대문로', '세종대로']],
      ['서촌', 37.5792, 126.9705, '종로구', '통인동', ['자하문로', '필운대로']],
      ['익선동', 37.5741, 126.9896, '종로구', '익선동', ['수표로28길', '돈화문로11다길']],
    ],
  },
  {
    name: '홍대·마포',
    groupName: '서울',
    location: { latitude: 37.5572, longitude: 126.9168 },
    neighbourhoods: [
      ['연남동', 37.5628, 126.9249, '마포구', '연남동', ['동교로', '성미산로', '연희로']],
      ['홍대', 37.5535, 126.9236, '마포구', '서교동', ['와우산로', '어울마당로', '홍익로']],
      ['망원동', 37.5559, 126.9035, '마포구', '망원동', ['포은로', '망원로', '희우정로']],
    ],
  },
  {
    name: '용산·이태원',
    groupName: '서울',
    location: { latitude: 37.5359, longitude: 126.9969 },
    neighbourhoods: [
      ['이태원', 37.5346, 126.9942, '용산구', '이태원동', ['이태원로', '보광로', '우사단로']],
      ['한남동', 37.5369, 127.0013, '용산구', '한남동', ['한남대로', '이태원로55길', '독서당로']],
    ],
  },
  {
    name: '성수·건대',
    groupName: '서울',
    location: { latitude: 37.5432, longitude: 127.0612 },
    neighbourhoods: [
      ['성수동', 37.5446, 127.0559, '성동구', '성수동2가', ['연무장길', '성수이로', '아차산로']],
      ['건대입구', 37.5411, 127.0692, '광진구', '화양동', ['능동로', '동일로', '아차산로']],
    ],
  },
  {
    name: '강남·잠실',
    groupName: '서울',
    location: { latitude: 37.5035, longitude: 127.0602 },
    neighbourhoods: [
      ['강남역', 37.4985, 127.0282, '강남구', '역삼동', ['강남대로', '테헤란로', '봉은사로']],
      ['잠실', 37.5108, 127.1002, '송파구', '송파동', ['백제고분로', '석촌호수로', '오금로']],
    ],
  },
  {
    // Without places and posts, for testing empty pages.
    name: '제주시',
    groupName: '제주',
    location: { latitude: 33.4996, longitude: 126.5312 },
    neighbourhoods: [],
  },
];

/** Districts first (z1 to z6), then the 12 neighbourhoods (z7 to z18). */
export function createZones(): StoredZone[] {
  // The empty address parts and the null parent mark a zone as a district.
  const large = districts.map(({ name, groupName, location }, index): StoredZone => ({
    eid: `z${index + 1}`,
    gid: `Zn${index + 1}`,
    name,
    countryNid: 'korea',
    location,
    zoomLevel: 13,
    searchRadius: 3000,
    largeZoneEid: null,
    groupName,
    cityName: '',
    dong: '',
    streets: [],
  }));
  // `index` is the district's position, so this parent id matches the one given above. The zone's
  // own id has to wait until the list is flat, because here the inner position restarts in each
  // district.
  const small = districts.flatMap(({ neighbourhoods, groupName }, index) =>
    neighbourhoods.map(([name, latitude, longitude, cityName, dong, streets]) => ({
      name,
      groupName,
      location: { latitude, longitude },
      largeZoneEid: `z${index + 1}`,
      cityName,
      dong,
      streets,
    })),
  );
  // Numbering continues after the districts: 성수동 is at index 8 of the flat list, so it becomes z15
  // (6 + 8 + 1), with z4 as its parent.
  return [
    ...large,
    ...small.map((zone, index) => ({
      ...zone,
      eid: `z${large.length + index + 1}`,
      gid: `Zn${large.length + index + 1}`,
      countryNid: 'korea',
      zoomLevel: 15,
      searchRadius: 700,
    })),
  ];
}
