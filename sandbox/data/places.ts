/*
 * Generates the sandbox's places: for each neighbourhood that belongs to a large zone, it picks a
 * set of buildings and then puts randomly chosen kinds of places into them. A place gets its menu,
 * remarks, hours, address and ratings from its kind, its site and a random generator. That
 * generator is passed on to the helpers, so the order and number of draws shape the places that
 * follow; an extra draw changes the data from there on. Ids come from a running number instead.
 */
import type { BookingType, PlaceStatus } from '../../src/util/apiTypes';
import type {
  BookingMethod,
  BusinessHoursRecord,
  Coordinate,
  CostRange,
  MenuEntry,
  RemarksRecord,
} from '../../src/util/records';
import { move, type Building, type Buildings } from './buildings';
import { createBusinessHours } from './hours';
import { placeKinds, type PlaceKind } from './kinds';
import { createRandom, type Random } from './random';
import { createTally, type Tally } from './tally';
import type { StoredZone } from './zones';

/** A place as the service stores it, without posts, ratings and the viewer's relations to it. */
export type StoredPlace = {
  eid: string;
  gid: string;
  countryNid: string;
  /**
   * The building's id, or 0 for a position without a building; the floor is unknown then.
   */
  spaceId: number;
  zoneEid: string | null;
  name: string;
  altName: string;
  branch: string;
  /** By language code. */
  nameTranslations: Record<string, string>;
  branchTranslations: Record<string, string>;
  status: PlaceStatus;
  category: string;
  icon: string;
  type: string;
  subtype: string;
  /** Keywords that the service has confirmed; `automaticKeywords` were added by users or found in posts. */
  positiveKeywords: string[];
  automaticKeywords: string[];
  costRange: CostRange | null;
  /**
   * From 0 to 100, with one decimal.
   */
  popularity: number;
  attractive: boolean;
  newlyOpened: boolean;
  /**
   * From 1 to 12; null unless `newlyOpened`.
   */
  openedMonth: number | null;
  countryCallingCode: string;
  phoneNumber: string;
  snsUrl: string;
  naverId: number | null;
  googleId: string;
  bookingMethods: BookingMethod[];
  stateName: string;
  cityName: string;
  regionName: string;
  shortAddressText: string;
  addressText: string;
  altAddressText: string;
  location: Coordinate;
  floorType: 'unknown' | 'number' | 'custom';
  floorNo: number;
  floorCustom: string;
  number: string;
  timezoneOffset: number;
  businessHours: BusinessHoursRecord;
  operationType: string;
  bookingType: BookingType | null;
  remarks: RemarksRecord | null;
  menu: MenuEntry[];
  tally: Tally;
  showManipulationWarningUntil: Date | null;
  /** The flags of corrections that wait for a review, such as "nameUpdateReported". */
  reported: Set<string>;
};

const bookingServices = [
  { name: '네이버 예약', type: 'naver_booking' },
  { name: '캐치테이블', type: 'catch_table' },
] as const;

const nameStarts = [
  '골목',
  '언덕',
  '모퉁이',
  '볕좋은',
  '달빛',
  '은하수',
  '푸른',
  '담벼락',
  '이층',
  '둘째네',
  '건너편',
  '느티나무',
  '종점',
  '우물가',
  '노을',
  '첫눈',
  '버드나무',
  '구름',
  '안마당',
  '해뜨는',
  '단골',
  '삼대',
  '옥상',
  '물레방아',
  '굴다리',
  '하늘채',
  '다락',
  '샛길',
  '돌계단',
  '감나무',
];

/** The cost range by the median price of the menu; cafés, bakeries and dessert shops count two dishes. */
function costRangeOf(menu: PlaceKind['menu'], { icon }: PlaceKind): CostRange | null {
  // Market prices and price ranges are left out. With an even number of prices, the upper of the
  // two middle ones counts. Prices of 9000, 12,000 and 15,000 give a median of 12,000, which is
  // "decent"; in a café two dishes make 24,000, which is "formal".
  const prices = menu.flatMap(([, price]) => (typeof price === 'number' ? [price] : []));
  if (prices.length === 0) return null;
  const median = prices.toSorted((a, b) => a - b)[Math.floor(prices.length / 2)] ?? 0;
  const dishesPerVisit = ['cafe', 'bakery', 'dessert'].includes(icon) ? 2 : 1;
  const level = median * dishesPerVisit;
  if (level < 10_500) return { rating: 'cheap', min: 0, max: 10_000 };
  if (level < 20_000) return { rating: 'decent', min: 10_000, max: 20_000 };
  if (level < 40_000) return { rating: 'formal', min: 20_000, max: 50_000 };
  return { rating: 'lavish', min: 50_000, max: 0 };
}

/**
 * One shift applies to the whole menu. Price ranges and single prices up to 5000 are exempt: with
 * -500, 9000 becomes 8500 and 4000 stays. `costRangeOf` reads the unshifted prices of the kind, so
 * the shift does not move a place into another cost range.
 */
function createMenu(kind: PlaceKind, random: Random): MenuEntry[] {
  const shift = random.pick([0, 0, 500, 1000, -500]);
  return kind.menu.map(([name, price]) => {
    // Must come before the next check, which would take this string for a range.
    if (price === '시가') return { name, priceType: 'varying', price: 0, fromPrice: 0, toPrice: 0 };
    if (typeof price !== 'number') {
      return { name, priceType: 'range', price: 0, fromPrice: price[0], toPrice: price[1] };
    }
    const now = price > 5000 ? price + shift : price;
    return { name, priceType: 'single', price: now, fromPrice: 0, toPrice: 0 };
  });
}

function createRemarks(kind: PlaceKind, random: Random): RemarksRecord {
  // Gives null, for unknown, in about three of ten cases. The value is drawn before this call, so
  // it uses up its random numbers even when it is dropped.
  const orUnknown = <T>(value: T) => (random.chance(0.7) ? value : null);
  const quiet = kind.taste === 'cafe';
  return {
    parkingType: orUnknown(
      random.pick([
        'no',
        'no',
        'adhoc',
        'paid',
        kind.hours === 'dinner' ? 'valet' : 'yes',
      ] as const),
    ),
    corkage:
      kind.icon === 'bar' || kind.hours === 'dinner'
        ? orUnknown(random.pick(['free', 'charge', 'unknown'] as const))
        : null,
    hasRoom: orUnknown(kind.hours === 'dinner' && random.chance(0.5)),
    noKids: orUnknown(random.chance(0.08)),
    hasBabySeat: orUnknown(random.chance(0.3)),
    hasSingleSeat: orUnknown(random.chance(0.4)),
    notebookFriendly: quiet ? orUnknown(random.chance(0.6)) : null,
    veganMenu: kind.type === '비건' ? true : orUnknown(random.chance(0.1)),
    cashOnly: orUnknown(random.chance(0.02)),
    petFriendly: orUnknown(random.chance(0.15)),
    barrierFree: orUnknown(random.chance(0.2)),
    other: random.chance(0.1)
      ? random.pick([
          '재료가 떨어지면 일찍 닫습니다.',
          '2시간 이용 제한이 있습니다.',
          '화장실은 건물 2층에 있습니다.',
          '반려동물은 테라스 자리만 됩니다.',
        ])
      : null,
  };
}

/** Derives a public id of letters and digits from a record's number. */
export function gidOf(prefix: string, number: number): string {
  // 46,655 is "zzz" in base 36, so from number 1 on at least four characters follow the prefix: 1
  // gives 54,574, which is "163y". Different numbers give different ids.
  return prefix + (number * 7919 + 46_655).toString(36);
}

/** A building, or a position without a building, whose `id` is 0. */
type PlaceSite = Pick<Building, 'id' | 'location' | 'zone' | 'addressText' | 'lotAddressText'>;

/** "중구 을지로동", or outside the known neighbourhoods city and street. The province is not included. */
export function shortAddressOf(zone: StoredZone | null, addressText: string): string {
  return zone ? `${zone.cityName} ${zone.dong}` : addressText.split(' ').slice(1, 3).join(' ');
}

export function createPlace(
  number: number,
  kind: PlaceKind,
  [name, branch]: [name: string, branch: string],
  { id: spaceId, location, zone, addressText, lotAddressText }: PlaceSite,
  random: Random,
  now: Date,
): StoredPlace {
  const menu = createMenu(kind, random);
  const restaurant = kind.taste !== 'visit';
  // One draw covers all states: 1.5 % temporarily closed, 2 % permanently closed, 1 % to open and
  // the rest open. A draw of 0.02 means permanently closed.
  const status = random.next();
  // Also decides the opening month, which is this month or one of the two before. The 12 added
  // there keeps the remainder positive: in January, two months back gives 11.
  const newlyOpened = random.chance(0.07);
  const bookable = kind.hours === 'dinner' && random.chance(0.6);
  // The cube keeps high values rare: a draw of 0.5 gives 12.5, and 0.9 gives 72.9. Unless newly
  // opened, the place passes three times this to `createTally`, here 38 and 219.
  const popularity = Math.round(100 * random.next() ** 3 * 10) / 10;
  const floorNo = random.pick([1, 1, 1, 1, 2, 2, 3, -1]);
  return {
    eid: `p${number}`,
    gid: gidOf('P', number),
    countryNid: 'korea',
    spaceId,
    zoneEid: zone?.eid ?? null,
    name,
    altName: '',
    branch,
    nameTranslations: {},
    branchTranslations: {},
    status:
      status < 0.015
        ? 'temporarily_closed'
        : status < 0.035
          ? 'permanently_closed'
          : status < 0.045
            ? 'to_open'
            : 'open',
    category: restaurant ? 'restaurant' : 'other',
    icon: kind.icon,
    type: kind.type,
    subtype: kind.subtype,
    positiveKeywords: kind.keywords.slice(0, 2),
    automaticKeywords: random.some(kind.keywords.slice(2), 3),
    costRange: costRangeOf(kind.menu, kind),
    popularity,
    attractive: ['cafe', 'western', 'drinks'].includes(kind.taste) && random.chance(0.35),
    newlyOpened,
    openedMonth: newlyOpened ? ((now.getMonth() + 12 - random.int(0, 2)) % 12) + 1 : null,
    countryCallingCode: '82',
    phoneNumber: random.chance(0.85) ? `02${random.int(300, 799)}${random.int(1000, 9999)}` : '',
    snsUrl: random.chance(0.4) ? `https://www.instagram.com/place_${number}` : '',
    naverId: random.chance(0.9) ? 1_100_000_000 + number * 977 : null,
    googleId: '',
    bookingMethods: bookable
      ? [{ ...random.pick(bookingServices), sourceUrl: `https://booking.example.com/${number}` }]
      : [],
    stateName: addressText.split(' ')[0] ?? '',
    cityName: addressText.split(' ')[1] ?? '',
    regionName: zone?.name ?? addressText.split(' ')[1] ?? '',
    shortAddressText: shortAddressOf(zone, addressText),
    addressText,
    altAddressText: lotAddressText,
    location,
    floorType: spaceId === 0 ? 'unknown' : 'number',
    floorNo: spaceId === 0 ? 0 : floorNo,
    floorCustom: '',
    number: random.chance(0.2) ? `${Math.abs(floorNo)}0${random.int(1, 9)}호` : '',
    timezoneOffset: 540,
    businessHours: createBusinessHours(kind.hours, random, now),
    operationType: restaurant
      ? random.pick(['dinein', 'dinein,takeout', 'dinein,takeout,delivery', 'dinein,takeout'])
      : 'store',
    bookingType: bookable
      ? kind.type === '스시'
        ? 'booking_only'
        : 'bookable'
      : random.pick(['unknown', 'not_bookable']),
    remarks: createRemarks(kind, random),
    menu,
    tally: createTally(random, newlyOpened ? random.int(0, 12) : Math.round(popularity * 3)),
    showManipulationWarningUntil:
      number % 97 === 5 ? new Date(now.getTime() + 10 * 86_400_000) : null,
    reported: new Set(number % 89 === 7 ? ['nameUpdateReported'] : []),
  };
}

/** Returns a generator of unique names. The first name of each kind belongs to a chain with branches. */
export function createNames(random: Random) {
  const usedNames = new Set<string>();
  return (kind: PlaceKind, zone: StoredZone | null): [name: string, branch: string] => {
    const [chain = kind.sign] = kind.names;
    // Only the last part of a double name is used: "가·나" gives the branch "나점".
    const branch = zone === null ? '' : `${zone.name.split('·').at(-1) ?? ''}점`;
    // Allows a chain one branch of this name at most; without a zone there are no branches.
    if (branch !== '' && !usedNames.has(chain + branch) && random.chance(0.12)) {
      usedNames.add(chain + branch);
      return [chain, branch];
    }
    const separator = ['western', 'cafe'].includes(kind.taste) ? ' ' : '';
    // Own names are handed out in list order. When none is left, or in a quarter of the other
    // cases, the name is composed of a random start and the kind's sign.
    const own = kind.names.slice(1).find(name => !usedNames.has(name));
    const name =
      own !== undefined && random.chance(0.75)
        ? own
        : random.pick(nameStarts) + separator + kind.sign;
    usedNames.add(name);
    return [name, ''];
  };
}

/** Picks random buildings of a neighbourhood, more of them near its centre. */
function pickBuildings(buildings: Buildings, zone: StoredZone, count: number, random: Random) {
  const picked: Building[] = [];
  while (picked.length < count) {
    // An exponent of 0.5 would spread the positions evenly over the circle; 0.7 pulls them
    // inwards. With a radius of 1000, a draw of 0.5 gives about 554.
    const distance = zone.searchRadius * 0.9 * random.next() ** 0.7;
    const angle = random.next() * 2 * Math.PI;
    const position = move(zone.location, distance * Math.cos(angle), distance * Math.sin(angle));
    const building = buildings.pick(position, random);
    // Compared by identity, so the buildings must refer to the same zone objects as the list given
    // to `createPlaces`. Other positions are tried again until the count is reached, so a zone
    // must have a building within this distance. The same building can be picked twice.
    if (building?.zone === zone) picked.push(building);
  }
  return picked;
}

export function createPlaces(zones: StoredZone[], buildings: Buildings, now: Date): StoredPlace[] {
  const random = createRandom(600);
  const nameOf = createNames(random);
  // Repeats each kind by its weight, so that a plain `pick` chooses a kind of weight 3 three times
  // as often as one of weight 1.
  const kinds = placeKinds.flatMap(kind => Array.from({ length: kind.weight }, () => kind));
  const places: StoredPlace[] = [];
  for (const zone of zones.filter(({ largeZoneEid }) => largeZoneEid !== null)) {
    // Fewer buildings than places, so that some places share one.
    const sites = pickBuildings(buildings, zone, 38, random);
    for (let index = 0; index < 50; index += 1) {
      const kind = random.pick(kinds);
      const name = nameOf(kind, zone);
      // Numbers run on across neighbourhoods: p1 to p50 belong to the first one, p51 to p100 to
      // the second.
      places.push(createPlace(places.length + 1, kind, name, random.pick(sites), random, now));
    }
  }
  return places;
}
