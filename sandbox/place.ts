import type { BusinessHoursRecord, MenuEntry, RemarksRecord } from '../src/util/records';
import type { Asker, Resolvers } from './asker';
import { ServiceError } from './asker';
import type { Building } from './data/buildings';
import { unknownHours } from './data/hours';
import { gidOf, type StoredPlace } from './data/places';
import type { StoredPin } from './data/relations';
import { friendsWith, setRating } from './subject';
import type { World } from './world';

/** The server keeps at most this many pins for a user, and as many saves. */
export const mostPins = 20_000;

export function findPlace(world: World, eid: string): StoredPlace {
  const place = world.places.get(eid);
  if (place === undefined) throw new ServiceError('NOT_FOUND', '장소를 찾을 수 없습니다.');
  return place;
}

/** A pin or save as the app gets it: the viewer's rating of the thing travels with it. */
export function pinWithRating({ world, viewer }: Asker, eid: string, pin: StoredPin | undefined) {
  if (viewer === null || pin === undefined) return null;
  const rating = world.ratings.of(viewer.eid).get(eid);
  return { mode: 'star', rating: 0, ratingOld: null, ratedAt: null, ...rating, ...pin };
}

const typesOfIcons: Record<string, string[]> = {
  chinese: ['중식'],
  sushi: ['일식', '해산물/회'],
  seafood: ['해산물/회'],
  grill: ['고깃집'],
  chicken: ['한식'],
  pizza: ['양식'],
  fastfood: ['양식'],
  light_meal: ['양식'],
  western_restaurant: ['양식'],
  snack: ['분식'],
  food_truck: ['분식'],
  cafe: ['카페'],
  bakery: ['베이커리'],
  dessert: ['디저트'],
  eastern_pub: ['술집'],
  pub: ['술집'],
  bar: ['술집'],
  gallery: ['문화/여행'],
  cultural_space: ['문화/여행'],
  attraction: ['문화/여행'],
  lodging: ['숙소'],
};

const typesOfTypes: Record<string, string[]> = {
  한식: ['한식'],
  일식: ['일식'],
  베트남음식: ['세계음식'],
  타이: ['세계음식'],
  동남아: ['세계음식'],
  멕시칸: ['세계음식'],
  인도음식: ['세계음식'],
  디저트카페: ['카페', '디저트'],
  베이커리카페: ['카페', '베이커리'],
};

const notMeals = new Set(['카페', '디저트', '베이커리', '술집']);

/** The filters of the app under which a place is found: "음식점" and "한식", say. */
export function typeKeywordsOf({ icon, type, category }: StoredPlace): string[] {
  const own = typesOfTypes[type] ?? typesOfIcons[icon] ?? [];
  const meals = category === 'restaurant' && !own.some(keyword => notMeals.has(keyword));
  if (own.length === 0) return meals ? ['음식점'] : ['기타'];
  return meals ? ['음식점', ...own] : own;
}

function floorText({ floorType, floorNo, floorCustom }: StoredPlace): string {
  if (floorType === 'custom') return floorCustom;
  if (floorType === 'unknown' || floorNo === 0) return '';
  return floorNo < 0 ? `지하 ${-floorNo}층` : `${floorNo}층`;
}

const joined = (...parts: string[]) => parts.filter(part => part !== '').join(' ');

function buildingOf({ world }: Asker, { spaceId }: StoredPlace): Building | null {
  return world.buildings.get(spaceId) ?? null;
}

const reported = (flag: string) => (place: StoredPlace) => place.reported.has(flag);

const confirmed = (place: StoredPlace) =>
  place.positiveKeywords.map(name => ({ name, positive: true }));
const automatic = (place: StoredPlace) =>
  place.automaticKeywords.map(name => ({ name, positive: false }));

type Translations = 'nameTranslations' | 'branchTranslations';
const translated = (key: Translations, language?: string) =>
  function translation(place: StoredPlace, _: unknown, { headers }: Asker): string {
    return place[key][language ?? String(headers['language-code'] ?? '')] ?? '';
  };

type PlaceFields = {
  name: string;
  altName: string;
  branch: string;
  nameTranslationDataJson: string;
  branchTranslationDataJson: string;
  icon: string;
  type: string;
  subtype: string;
  floorType: StoredPlace['floorType'];
  floorNo: number;
  floorCustom: string;
  number: string;
  snsUrl: string;
  countryCallingCode: string | null;
  phoneNumber: string;
  addressDataJson: string;
  spaceType: string;
  spaceId: number;
  spaceName: string;
};

type AddressData = { country_nid?: string; location?: string; text?: string };

/** What a form says about a place, apart from what waits for a review when it changes. */
function placeDetails(fields: PlaceFields) {
  const { altName, branch, floorType, floorNo, floorCustom, number, snsUrl, phoneNumber } = fields;
  return {
    altName,
    branch,
    nameTranslations: JSON.parse(fields.nameTranslationDataJson) as Record<string, string>,
    branchTranslations: JSON.parse(fields.branchTranslationDataJson) as Record<string, string>,
    floorType,
    floorNo,
    floorCustom,
    number,
    snsUrl,
    countryCallingCode: fields.countryCallingCode ?? '',
    phoneNumber,
  };
}

function createPlace(world: World, fields: PlaceFields, googleId: string | null): StoredPlace {
  const address = JSON.parse(fields.addressDataJson) as AddressData;
  const building = fields.spaceType === 'space' ? world.buildings.get(fields.spaceId) : undefined;
  const [longitude = 126.978, latitude = 37.5665] =
    /POINT \((\S+) (\S+)\)/
      .exec(address.location ?? '')
      ?.slice(1)
      .map(Number) ?? [];
  const zone = building === undefined ? undefined : world.zones.get(building.zoneEid);
  const addressText = building?.addressText ?? address.text ?? '';
  const number = world.places.size + 1;
  const place: StoredPlace = {
    eid: `p${number}`,
    gid: gidOf('P', number),
    countryNid: address.country_nid ?? building?.countryNid ?? 'korea',
    spaceId: building?.id ?? 0,
    zoneEid: zone?.eid ?? null,
    name: fields.name,
    status: 'open',
    category:
      typesOfIcons[fields.icon] || fields.icon === 'eastern_restaurant' ? 'restaurant' : 'other',
    icon: fields.icon,
    type: fields.type,
    subtype: fields.subtype,
    positiveKeywords: [],
    automaticKeywords: [],
    costRange: null,
    popularity: 0,
    attractive: false,
    newlyOpened: false,
    openedMonth: null,
    naverId: null,
    googleId: googleId ?? '',
    bookingMethods: [],
    stateName: addressText.split(' ')[0] ?? '',
    cityName: addressText.split(' ')[1] ?? '',
    regionName: zone?.name ?? addressText.split(' ')[1] ?? '',
    shortAddressText: zone === undefined ? addressText : `${zone.cityName} ${zone.dong}`,
    addressText,
    altAddressText: building?.lotAddressText ?? '',
    location: building?.location ?? { latitude, longitude },
    timezoneOffset: 540,
    businessHours: unknownHours,
    operationType: '',
    bookingType: 'unknown',
    remarks: emptyRemarks,
    menu: [],
    tally: { recommendCount: 0, goodCount: 0, averageCount: 0, subparCount: 0, sum: 0 },
    showManipulationWarningUntil: null,
    reported: new Set(),
    ...placeDetails(fields),
  };
  world.places.set(place.eid, place);
  return place;
}

const emptyRemarks: RemarksRecord = {
  parkingType: null,
  corkage: null,
  hasRoom: null,
  noKids: null,
  hasBabySeat: null,
  hasSingleSeat: null,
  notebookFriendly: null,
  veganMenu: null,
  cashOnly: null,
  petFriendly: null,
  barrierFree: null,
  other: null,
};

/** Inputs are named in snake_case, records in camelCase: {"open_time"} becomes {openTime}. */
function camelCased(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(camelCased);
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, member]) => [
      key.replaceAll(/_(\w)/g, (_, letter: string) => letter.toUpperCase()),
      camelCased(member),
    ]),
  );
}

type Named = { placeEid: string };

export const placeResolvers: Resolvers = {
  PlacesArea: {
    place(_: unknown, args: { placeEid?: string; placeGid?: string }, { world }: Asker) {
      if (args.placeEid !== undefined) return world.places.get(args.placeEid) ?? null;
      return [...world.places.values()].find(({ gid }) => gid === args.placeGid) ?? null;
    },
    placesInSpace: (_: unknown, { spaceId }: { spaceId: number }, { world }: Asker) =>
      [...world.places.values()].filter(place => spaceId > 0 && place.spaceId === spaceId),

    rate(_: unknown, { placeEid, rating }: Named & { rating: number }, { world, viewer }: Asker) {
      const place = findPlace(world, placeEid);
      const given = { mode: 'star', rating, ratingOld: null, ratedAt: new Date() } as const;
      if (viewer !== null) setRating(world, viewer.eid, place, given);
      return place;
    },
    cancelRating(_: unknown, { placeEid }: Named, { world, viewer }: Asker) {
      const place = findPlace(world, placeEid);
      if (viewer !== null) setRating(world, viewer.eid, place, null);
      return place;
    },

    pin(_: unknown, { placeEid }: Named, { world, viewer }: Asker) {
      const place = findPlace(world, placeEid);
      const pins = world.pins.of(viewer?.eid ?? '');
      if (pins.size < mostPins && !pins.has(placeEid)) {
        pins.set(placeEid, { memo: '', linkUrl: '', createdAt: new Date() });
      }
      return place;
    },
    updatePin(
      _: unknown,
      { placeEid, memo, linkUrl }: Named & { memo: string; linkUrl: string },
      { world, viewer }: Asker,
    ) {
      const pin = world.pins.of(viewer?.eid ?? '').get(placeEid);
      if (pin === undefined) return null;
      Object.assign(pin, { memo, linkUrl });
      return findPlace(world, placeEid);
    },
    unpin(_: unknown, { placeEid }: Named, { world, viewer }: Asker) {
      world.pins.of(viewer?.eid ?? '').delete(placeEid);
      return true;
    },

    createPlace: (
      _: unknown,
      { googleId, ...fields }: PlaceFields & { googleId: string | null },
      { world }: Asker,
    ) => createPlace(world, fields, googleId),

    /** Name, type and address wait for a review; the rest changes at once. */
    updatePlaceInfo(_: unknown, { placeEid, ...fields }: Named & PlaceFields, { world }: Asker) {
      const place = findPlace(world, placeEid);
      const { name, icon, type, spaceId, addressDataJson } = fields;
      const { text } = JSON.parse(addressDataJson) as AddressData;
      if (name !== place.name) place.reported.add('nameUpdateReported');
      if (icon !== place.icon || type !== place.type) place.reported.add('typeUpdateReported');
      if (spaceId !== place.spaceId || (text !== undefined && text !== place.addressText)) {
        place.reported.add('spaceUpdateReported');
      }
      Object.assign(place, placeDetails(fields), { subtype: fields.subtype });
      return true;
    },

    updatePlaceKeywords(
      _: unknown,
      changes: Named & { userAddedKeywords: string[]; userRemovedKeywords: string[] },
      { world }: Asker,
    ) {
      const place = findPlace(world, changes.placeEid);
      const kept = (names: string[]) =>
        names.filter(name => !changes.userRemovedKeywords.includes(name));
      place.positiveKeywords = kept(place.positiveKeywords);
      place.automaticKeywords = [
        ...new Set([...kept(place.automaticKeywords), ...changes.userAddedKeywords]),
      ].filter(name => !place.positiveKeywords.includes(name));
      return place;
    },

    updateOperationInfo(
      _: unknown,
      args: Named & {
        operationType: string;
        bookingType: StoredPlace['bookingType'] | null;
        remarks: object;
      },
      { world }: Asker,
    ) {
      const place = findPlace(world, args.placeEid);
      place.operationType = args.operationType;
      place.bookingType = args.bookingType ?? 'unknown';
      place.remarks = { ...emptyRemarks, ...(camelCased(args.remarks) as RemarksRecord) };
      return true;
    },
    updateMenu(_: unknown, { placeEid, menu }: Named & { menu: MenuEntry[] }, { world }: Asker) {
      findPlace(world, placeEid).menu = menu;
      return true;
    },
    updateBusinessHours(
      _: unknown,
      { placeEid, businessHours }: Named & { businessHours: object },
      { world }: Asker,
    ) {
      const hours = camelCased(businessHours) as BusinessHoursRecord;
      findPlace(world, placeEid).businessHours = {
        ...unknownHours,
        ...hours,
        weeklyBusinessHours: hours.weeklyBusinessHours.map((entry, index) => ({
          ...entry,
          no: index + 1,
        })),
      };
      return true;
    },

    reportClosed(_: unknown, { placeEid }: Named, { world }: Asker) {
      findPlace(world, placeEid).reported.add('closingReported');
      return true;
    },
    reportOther: (_: unknown, { placeEid }: Named, { world }: Asker) =>
      findPlace(world, placeEid).eid === placeEid,
  },

  PlaceRecord: {
    typeKeywords: typeKeywordsOf,
    menuKeywords: (place: StoredPlace) =>
      [...place.positiveKeywords, ...place.automaticKeywords].slice(0, 4),
    keywords: (place: StoredPlace) => [...confirmed(place), ...automatic(place)],
    positiveKeywords: confirmed,
    automaticKeywords: automatic,
    menu: ({ menu }: StoredPlace) => menu.map((entry, index) => ({ ...entry, no: index + 1 })),
    parkingType: ({ remarks }: StoredPlace) => remarks.parkingType,
    hasRoom: ({ remarks }: StoredPlace) => remarks.hasRoom,

    translatedName: translated('nameTranslations'),
    translatedBranch: translated('branchTranslations'),
    translatedNameEnglish: translated('nameTranslations', 'en'),
    translatedBranchEnglish: translated('branchTranslations', 'en'),

    customAddressText: (place: StoredPlace) =>
      joined(place.addressText, floorText(place), place.number),
    addressWithSpaceText: (place: StoredPlace, _: unknown, asker: Asker) =>
      joined(place.addressText, buildingOf(asker, place)?.name ?? '', floorText(place)),
    space: (place: StoredPlace, _: unknown, asker: Asker) => buildingOf(asker, place),
    zones: ({ zoneEid }: StoredPlace, _: unknown, { world }: Asker) => {
      const zone = world.zones.get(zoneEid ?? '');
      const large = world.zones.get(zone?.largeZoneEid ?? '');
      return [zone, large].filter(one => one !== undefined);
    },
    staticMapImage: () => null,

    userPin: ({ eid }: StoredPlace, _: unknown, asker: Asker) =>
      asker.viewer === null
        ? null
        : pinWithRating(asker, eid, asker.world.pins.of(asker.viewer.eid).get(eid)),
    friendPinsCount: (place: StoredPlace, _: unknown, asker: Asker) =>
      friendsWith(asker, asker.world.pins.of, place).length,
    friendPins: (
      place: StoredPlace,
      { first, offset }: { first: number; offset?: number | null },
      asker: Asker,
    ) => friendsWith(asker, asker.world.pins.of, place).slice(offset ?? 0, (offset ?? 0) + first),
    recentPinners: () => [],

    closingReported: reported('closingReported'),
    nameUpdateReported: reported('nameUpdateReported'),
    spaceUpdateReported: reported('spaceUpdateReported'),
    spaceNameUpdateReported: reported('spaceNameUpdateReported'),
    typeUpdateReported: reported('typeUpdateReported'),
    operationTypeUpdateReported: reported('operationTypeUpdateReported'),
    bookingTypeUpdateReported: reported('bookingTypeUpdateReported'),
  },

  SpaceRecord: {
    type: () => 'space',
    placesCount: ({ id }: Building, _: unknown, { world }: Asker) =>
      [...world.places.values()].filter(({ spaceId }) => spaceId === id).length,
  },
};
