/*
 * Resolves the API's fields for places and buildings, and records the viewer's ratings and pins.
 * Mutations look a place up by eid, change the maps in `world` directly and in several cases hand
 * the place back, so that the caller can select its fields again with the new state. The resolvers
 * under `PlaceRecord` store nothing: they derive each value from the stored place, the viewer and
 * the related buildings, zones and pins at the time of the query. The viewer may be null, which
 * the viewer's own fields answer with null.
 */
import { floorText } from '../src/util/addressTexts';
import type { Context, Resolvers } from './context';
import type { Building } from './data/buildings';
import type { StoredPlace } from './data/places';
import { setRating } from './data/ratings';
import type { StoredPin } from './data/relations';
import type { World } from './data/world';
import { ServiceError } from './ServiceError';
import { friendsWith, slice, type Slice } from './subject';

/** The limit on a user's pins, and on their saves. */
export const maxPins = 20_000;

/**
 * Throws rather than returning undefined, so callers can use the result without a check. Call it
 * before changing anything that depends on the place.
 */
export function findPlace(world: World, eid: string): StoredPlace {
  const place = world.places.get(eid);
  if (place === undefined) throw new ServiceError('NOT_FOUND', '장소를 찾을 수 없습니다.');
  return place;
}

/** A pin or save as the API returns it: together with the viewer's rating. */
export function pinWithRating({ world, viewer }: Context, eid: string, pin: StoredPin | undefined) {
  // A rating alone is not enough: a place that the viewer has rated but not pinned or saved still
  // gives null here.
  if (viewer === null || pin === undefined) return null;
  const rating = world.ratings.of(viewer.eid).get(eid);
  // Later spreads win, so the order matters: defaults first, then the rating, then the pin. For an
  // unrated place `rating` is undefined, which spreads to nothing and leaves `rating: 0` and
  // `ratedAt: null` beside the pin's own fields.
  return { mode: 'star', rating: 0, ratingOld: null, ratedAt: null, ...rating, ...pin };
}

/**
 * The fallback for places whose type is not a key of `keywordsByType`.
 */
const keywordsByIcon: Record<string, string[]> = {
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

/**
 * Consulted before the icon because it can be more precise: the type 디저트카페 gives both 카페 and 디저트,
 * while the icon `cafe` gives only 카페.
 */
const keywordsByType: Record<string, string[]> = {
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

/**
 * One of these among a place's own keywords is enough to keep 음식점 off it, even if its category is
 * `restaurant`.
 */
const nonMealKeywords = new Set(['카페', '디저트', '베이커리', '술집']);

/** The type filters of the app that match a place, such as "음식점" and "한식". */
export function typeKeywordsOf({ icon, type, category }: StoredPlace): string[] {
  // The first table with an entry wins and the two are not merged: the type 한식 with the icon
  // `grill` gives only 한식, not 고깃집.
  const own = keywordsByType[type] ?? keywordsByIcon[icon] ?? [];
  const servesMeals =
    category === 'restaurant' && !own.some(keyword => nonMealKeywords.has(keyword));
  // With neither table matching, a restaurant still counts as 음식점 and anything else becomes 기타, so
  // the result is not empty. With the icon `pizza` a restaurant gets 음식점 and 양식; with `cafe` it
  // gets only 카페.
  if (own.length === 0) return servesMeals ? ['음식점'] : ['기타'];
  return servesMeals ? ['음식점', ...own] : own;
}

/**
 * Empty parts are dropped before joining, so a missing floor or number leaves no double or
 * trailing space.
 */
const joined = (...parts: string[]) => parts.filter(part => part !== '').join(' ');

/**
 * Places that belong to no building are stored with `spaceId` 0.
 */
function buildingOf({ world }: Context, { spaceId }: StoredPlace): Building | null {
  return world.buildings.get(spaceId);
}

/**
 * Builds a resolver for one flag. The string must be exactly the one that the editing mutations
 * add to `reported`; a misspelt flag would simply read as false.
 */
const reported = (flag: string) => (place: StoredPlace) => place.reported.has(flag);

const confirmed = (place: StoredPlace) =>
  place.positiveKeywords.map(name => ({ name, positive: true }));
const automatic = (place: StoredPlace) =>
  place.automaticKeywords.map(name => ({ name, positive: false }));

type Translations = 'nameTranslations' | 'branchTranslations';
/**
 * With a fixed `language` the header is ignored; otherwise the language is read from the headers
 * of each request. A language without a translation gives an empty string, not the original name.
 */
const translated = (key: Translations, language?: string) =>
  function translation(place: StoredPlace, _: unknown, { headers }: Context): string {
    return place[key][language ?? String(headers['language-code'] ?? '')] ?? '';
  };

type PlaceArgs = { placeEid: string };

export const placeResolvers: Resolvers = {
  PlacesArea: {
    // `placeEid` wins if both are given and is a direct lookup, while `placeGid` scans all places.
    // Unlike `findPlace`, an unknown place gives null here, not an error.
    place(_: unknown, args: { placeEid?: string; placeGid?: string }, { world }: Context) {
      if (args.placeEid !== undefined) return world.places.get(args.placeEid) ?? null;
      return [...world.places.values()].find(({ gid }) => gid === args.placeGid) ?? null;
    },
    // Since 0 stands for no building, asking for it must not list all places that have none.
    placesInSpace: (_: unknown, { spaceId }: { spaceId: number }, { world }: Context) =>
      [...world.places.values()].filter(place => spaceId > 0 && place.spaceId === spaceId),

    rate(
      _: unknown,
      { placeEid, rating }: PlaceArgs & { rating: number },
      { world, viewer }: Context,
    ) {
      const place = findPlace(world, placeEid);
      // Rating again replaces the whole record, so `ratedAt` moves to now and `ratingOld` is reset
      // to null.
      const newRating = { mode: 'star', rating, ratingOld: null, ratedAt: new Date() } as const;
      if (viewer !== null) setRating(world, viewer.eid, place, newRating);
      return place;
    },
    cancelRating(_: unknown, { placeEid }: PlaceArgs, { world, viewer }: Context) {
      const place = findPlace(world, placeEid);
      if (viewer !== null) setRating(world, viewer.eid, place, null);
      return place;
    },

    pin(_: unknown, { placeEid }: PlaceArgs, { world, viewer }: Context) {
      const place = findPlace(world, placeEid);
      const pins = world.pins.of(viewer?.eid ?? '');
      // Pinning twice keeps the first pin with its memo and date. At the limit the pin is dropped
      // silently: with 19,999 pins one more fits, with 20,000 none does, and the place is returned
      // either way.
      if (pins.size < maxPins && !pins.has(placeEid)) {
        pins.set(placeEid, { memo: '', linkUrl: '', createdAt: new Date() });
      }
      return place;
    },
    updatePin(
      _: unknown,
      { placeEid, memo, linkUrl }: PlaceArgs & { memo: string; linkUrl: string },
      { world, viewer }: Context,
    ) {
      const pin = world.pins.of(viewer?.eid ?? '').get(placeEid);
      if (pin === undefined) return null;
      // Only these two fields are overwritten, so `createdAt` keeps the time of pinning.
      Object.assign(pin, { memo, linkUrl });
      return findPlace(world, placeEid);
    },
    unpin(_: unknown, { placeEid }: PlaceArgs, { world, viewer }: Context) {
      world.pins.of(viewer?.eid ?? '').delete(placeEid);
      return true;
    },
  },

  PlaceRecord: {
    typeKeywords: typeKeywordsOf,
    // Confirmed keywords come first and automatic ones only fill up the four: three confirmed and
    // five automatic give one automatic.
    menuKeywords: (place: StoredPlace) =>
      [...place.positiveKeywords, ...place.automaticKeywords].slice(0, 4),
    keywords: (place: StoredPlace) => [...confirmed(place), ...automatic(place)],
    positiveKeywords: confirmed,
    automaticKeywords: automatic,
    // Numbers follow the position in the list, from 1, and replace any `no` that the stored entry
    // carries.
    menu: ({ menu }: StoredPlace) => menu.map((entry, index) => ({ ...entry, no: index + 1 })),
    parkingType: ({ remarks }: StoredPlace) => remarks?.parkingType,
    hasRoom: ({ remarks }: StoredPlace) => remarks?.hasRoom,

    translatedName: translated('nameTranslations'),
    translatedBranch: translated('branchTranslations'),
    translatedNameEnglish: translated('nameTranslations', 'en'),
    translatedBranchEnglish: translated('branchTranslations', 'en'),

    customAddressText: (place: StoredPlace) =>
      joined(place.addressText, floorText(place), place.number),
    addressWithSpaceText: (place: StoredPlace, _: unknown, context: Context) =>
      joined(place.addressText, buildingOf(context, place)?.name ?? '', floorText(place)),
    space: (place: StoredPlace, _: unknown, context: Context) => buildingOf(context, place),
    // The place's own zone comes first, then the large zone around it. Whichever is not found is
    // left out, so the list has at most two entries.
    zones: ({ zoneEid }: StoredPlace, _: unknown, { world }: Context) => {
      const zone = world.zones.get(zoneEid ?? '');
      const large = world.zones.get(zone?.largeZoneEid ?? '');
      return [zone, large].filter(zoneOrDistrict => zoneOrDistrict !== undefined);
    },
    staticMapImage: ({ eid }: StoredPlace, _: unknown, { origin }: Context) => ({
      uri: `${origin}/pictures/map/${eid}.svg`,
    }),

    userPin: ({ eid }: StoredPlace, _: unknown, context: Context) =>
      context.viewer === null
        ? null
        : pinWithRating(context, eid, context.world.pins.of(context.viewer.eid).get(eid)),
    // `pins.of` is passed as a bare function here and in `friendPins`, so it has to work without
    // its `this`. Both use the same call, which keeps the count equal to the length of the full
    // list.
    friendPinsCount: (place: StoredPlace, _: unknown, context: Context) =>
      friendsWith(context, context.world.pins.of, place).length,
    friendPins: (place: StoredPlace, args: Slice, context: Context) =>
      slice(friendsWith(context, context.world.pins.of, place), args),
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
    // Counted anew on each query, so a place that was just created is included.
    placesCount: ({ id }: Building, _: unknown, { world }: Context) =>
      [...world.places.values()].filter(({ spaceId }) => spaceId === id).length,
  },
};
