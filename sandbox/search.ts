/*
 * Answers the map's searches from the places in the world, without changing them. The main
 * searches share one path: choose places by text or category, apply the filters, limit them to an
 * area, sort them and cut out a numbered page. Around a map cell the area is a radius, which is
 * chosen automatically if the request has none; in a zone it is the zone itself. The suggestions
 * and the nearby lists skip the filters and mostly go by distance.
 */
import { wgs84Distance } from '../src/util/mapMath';
import { placeOperationStatus } from '../src/util/openingStatus';
import type { Coordinate } from '../src/util/records';
import type { Context, Resolvers } from './context';
import { countryAt, streetAddressAt } from './data/countries';
import type { StoredPlace } from './data/places';
import { count, score } from './data/tally';
import type { World } from './data/world';
import type { StoredZone } from './data/zones';
import { keystrokes, nearest } from './lists';
import { typeKeywordsOf } from './place';
import { isInZone, smallZones } from './zone';

/**
 * A flag that is false sets no condition; it does not ask for places that lack the feature. The
 * minimum score arrives as text, such as '4.0', and is converted when it is compared.
 */
type Filters = {
  sortKey: 'popularity' | 'rating_score' | 'posts_count' | 'distance';
  isOpen: boolean;
  minRatingScore?: string | null;
  costRatings?: string[] | null;
  attractive: boolean;
  newlyOpened: boolean;
  hasRoom: boolean;
  parking: boolean;
  booking: boolean;
};

type Paging = { count: number; offset?: number | null };

/**
 * A place whose parking or booking type is missing or not listed here fails the filter.
 */
const withParking = new Set(['yes', 'paid', 'adhoc', 'valet']);
const withBooking = new Set(['bookable', 'booking_only']);

function isOpenNow({ status, businessHours, timezoneOffset }: StoredPlace, world: World): boolean {
  const { dayStatus, timeStatus } = placeOperationStatus(
    status,
    businessHours,
    timezoneOffset,
    world.holidays,
  );
  // Both are required, as a place can be open on this day but closed at this hour.
  return dayStatus === 'open' && timeStatus === 'open';
}

function matchesFilters(place: StoredPlace, filters: Filters, world: World): boolean {
  const { remarks, costRange } = place;
  // Each line passes when its filter is off. Opening hours are checked last, so they are worked
  // out only for places that meet all other conditions.
  return (
    (!filters.attractive || place.attractive) &&
    (!filters.newlyOpened || place.newlyOpened) &&
    (!filters.hasRoom || remarks?.hasRoom === true) &&
    (!filters.parking || withParking.has(remarks?.parkingType ?? '')) &&
    (!filters.booking || withBooking.has(place.bookingType ?? '')) &&
    score(place.tally) >= Number(filters.minRatingScore ?? 0) &&
    (!filters.costRatings || filters.costRatings.includes(costRange?.rating ?? '')) &&
    (!filters.isOpen || isOpenNow(place, world))
  );
}

function sorted(
  places: StoredPlace[],
  sortKey: Filters['sortKey'],
  centre: Coordinate,
  world: World,
): StoredPlace[] {
  // Numbers that should be high are negated, so one ascending sort serves all four keys: a score
  // of 4.5 becomes -4.5 and comes before -4. Distance stays positive, because near places come
  // first.
  const value = {
    popularity: (place: StoredPlace) => -place.popularity,
    rating_score: (place: StoredPlace) => -score(place.tally),
    posts_count: (place: StoredPlace) => -world.posts.about(place.eid).length,
    distance: (place: StoredPlace) => wgs84Distance(centre, place.location),
  }[sortKey];
  // The first sort, by number of ratings, settles ties: the second is stable and leaves places
  // with equal values in that order. The value is computed once per place instead of in every
  // comparison.
  return places
    .toSorted((a, b) => count(b.tally) - count(a.tally))
    .map(place => ({ place, value: value(place) }))
    .toSorted((a, b) => a.value - b.value)
    .map(({ place }) => place);
}

/**
 * In metres, like the distances they are compared with. They must stay in ascending order, since
 * the search for a radius takes the first one that is large enough.
 */
const radii = [300, 500, 1000, 3000, 5000, 10_000, 30_000, 50_000];

/** The places within the radius; without one, within the smallest radius that fills a page. */
function withinRadius(places: StoredPlace[], centre: Coordinate, requestedRadius?: number | null) {
  const distances = places.map(place => ({
    place,
    distance: wgs84Distance(centre, place.location),
  }));
  const placesWithin = (radius: number) => distances.filter(({ distance }) => distance <= radius);
  // Without a requested radius, the smallest step with 30 places wins. If none has that many, it
  // is the last step that still adds places: with 4 places within 300 m, 9 within 1000 m and no
  // more up to 50 km, the radius is 1000. If no step adds any, 1000 is used as well.
  const radius =
    requestedRadius ??
    radii.find(option => placesWithin(option).length >= 30) ??
    radii.findLast(
      (option, index) => placesWithin(option).length > placesWithin(radii[index - 1] ?? 0).length,
    ) ??
    1000;
  return { radius, places: placesWithin(radius).map(({ place }) => place) };
}

/** The requested page; `no` is each place's number in the whole result. */
function numberedPage(places: StoredPlace[], { count: size, offset }: Paging) {
  // An offset of 30 gives the numbers from 31 on. The number is put on a copy, so the stored place
  // stays as it is.
  const start = offset ?? 0;
  return places
    .slice(start, start + size)
    .map((place, index) => ({ ...place, no: start + index + 1 }));
}

/** Removes a final "맛집" (good place to eat), with which many searches end: "연남동 맛집". */
const withoutMatjip = (query: string) => query.replace(/\s+맛집\s*$/, '');

/**
 * Every word of the query must occur in the place's text, in any order and in any field. The
 * fields are joined by line breaks, which no word can contain, so a word cannot match across the
 * end of one field and the start of the next. A query of only "맛집" keeps that word, because the
 * removal needs a space before it.
 */
function findPlaces(world: World, query: string): StoredPlace[] {
  const words = withoutMatjip(query).trim().toLowerCase().split(/\s+/);
  return [...world.places.values()].filter(place => {
    const text = [
      place.name,
      place.altName,
      place.branch,
      place.type,
      place.subtype,
      place.addressText,
      place.regionName,
      ...typeKeywordsOf(place),
      ...place.positiveKeywords,
      ...place.automaticKeywords,
      ...place.menu.map(({ name }) => name),
      place.newlyOpened ? '새로오픈' : '',
    ]
      .join('\n')
      .toLowerCase();
    return words.every(word => text.includes(word));
  });
}

/**
 * Places with any other status stay in, including those that are closed just for now.
 */
const isRestaurant = ({ category, status }: StoredPlace) =>
  category === 'restaurant' && status !== 'permanently_closed' && status !== 'expired';

/** "중구 을지로동" within 1.5 km of a neighbourhood, otherwise the province and city. */
function shortAddress(world: World, centre: Coordinate): string {
  // The list is sorted by distance, so its first zone is the closest one.
  const [zone] = nearest(smallZones(world), centre);
  if (zone !== undefined && wgs84Distance(centre, zone.location) < 1500) {
    return `${zone.cityName} ${zone.dong}`;
  }
  return streetAddressAt(centre).split(' ').slice(0, 2).join(' ');
}

/**
 * Removes spaces and at most one ending: "성수동" and "성수역" both become "성수", so they match each
 * other.
 */
const baseName = (text: string) => text.replaceAll(/\s/g, '').replace(/(동|역|입구)$/, '');

/** The neighbourhood or district that a text names: "성수동", "성수", "잠실역". */
function findRegion(world: World, query: string): StoredZone | undefined {
  // A zone's name may join several parts: "을지로" finds "종로·을지로". If several zones match, the last
  // one in the world's order is taken.
  const region = baseName(withoutMatjip(query));
  return [...world.zones.values()].findLast(
    ({ name }) => name === query.trim() || name.split('·').some(part => baseName(part) === region),
  );
}

type Cell = Coordinate;

export const searchResolvers: Resolvers = {
  MapArea: {
    // The coordinates themselves serve as the cell, and all resolvers below measure from them.
    cell: (_: unknown, cell: Cell) => cell,
  },

  MapCell: {
    info(cell: Cell) {
      const countryNid = countryAt(cell);
      return countryNid === null ? null : { countryNid };
    },
    s2r18Index: () => null,

    fetchRestaurants(
      cell: Cell,
      args: Filters & Paging & { radius?: number | null },
      { world }: Context,
    ) {
      // The filters run before the radius is chosen, so the radius grows until enough matching
      // restaurants are inside, not just enough restaurants.
      const restaurants = [...world.places.values()].filter(
        place => isRestaurant(place) && matchesFilters(place, args, world),
      );
      const { radius, places } = withinRadius(restaurants, cell, args.radius);
      return {
        shortAddress: shortAddress(world, cell),
        radius,
        places: numberedPage(sorted(places, args.sortKey, cell, world), args),
      };
    },

    searchPlaces(
      cell: Cell,
      { query, ...args }: Filters & Paging & { radius?: number | null; query: string },
      { world }: Context,
    ) {
      // Unlike the search above, this one covers every category and status, so a text can also
      // find a place that has closed for good.
      const found = findPlaces(world, query).filter(place => matchesFilters(place, args, world));
      const { radius, places } = withinRadius(found, cell, args.radius);
      return {
        shortAddress: shortAddress(world, cell),
        radius,
        places: numberedPage(sorted(places, args.sortKey, cell, world), args),
      };
    },

    searchRegionsAndPlaces(cell: Cell, { query }: { query: string }, { world }: Context) {
      // A region takes precedence: the answer then holds the zone and its own location and radius,
      // but no places, even if some match the text.
      const region = findRegion(world, query);
      if (region !== undefined) {
        const { eid, name, zoomLevel, location, searchRadius } = region;
        return {
          type: 'region',
          location,
          shortAddress: shortAddress(world, location),
          radius: searchRadius,
          sortOrder: 'popularity',
          places: [],
          regions: [{ eid, name, type: 'zone', label: name, zoomLevel, location }],
        };
      }
      // The null asks for the automatic radius. This search has no filters and no paging, so it
      // returns the 30 most popular places at most.
      const { radius, places } = withinRadius(findPlaces(world, query), cell, null);
      return {
        type: 'place',
        location: cell,
        shortAddress: shortAddress(world, cell),
        radius,
        sortOrder: 'popularity',
        places: numberedPage(sorted(places, 'popularity', cell, world), { count: 30 }),
        regions: [],
      };
    },

    autocompletePlaces(cell: Cell, { query }: { query: string }, { world }: Context) {
      const typed = keystrokes(query);
      if (typed === '') return [];
      // Name and branch are joined without a space, so the typed text can run from one into the
      // other.
      const found = [...world.places.values()]
        .map(place => ({ place, position: keystrokes(place.name + place.branch).indexOf(typed) }))
        .filter(({ position }) => position >= 0);
      // Names that begin with the typed text come before those that contain it further on, however
      // far away they are; distance decides only within each group.
      const starts = found.filter(({ position }) => position === 0).map(({ place }) => place);
      const others = found.filter(({ position }) => position > 0).map(({ place }) => place);
      return [...nearest(starts, cell), ...nearest(others, cell)].slice(0, 15);
    },
    autocompleteKeywords(_: Cell, { query }: { query: string }, { world }: Context) {
      const typed = keystrokes(query);
      if (typed === '') return [];
      // Many places share a type or keyword, and the set keeps one of each.
      const keywords = new Set(
        [...world.places.values()].flatMap(place => [
          place.type,
          ...place.positiveKeywords,
          ...place.automaticKeywords,
        ]),
      );
      // Shorter words come first, as they are closest to what has been typed.
      return [...keywords]
        .filter(name => keystrokes(name).startsWith(typed))
        .toSorted((a, b) => a.length - b.length)
        .slice(0, 5)
        .map(name => ({ name, positive: true }));
    },

    nearbyPlaces: (cell: Cell, _: unknown, { world }: Context) =>
      nearest([...world.places.values()], cell)
        .filter(({ location }) => wgs84Distance(cell, location) < 3000)
        .slice(0, 30),
    // The radius is that of the furthest place returned, rounded up to whole kilometres: 2340 m
    // gives 3. It is at least 1, even if the only match lies exactly at the cell, and 50 if
    // nothing is found.
    searchPlacesForPost(cell: Cell, { query }: { query: string }, { world }: Context) {
      const places = nearest(findPlaces(world, query), cell).slice(0, 50);
      const furthest = places.at(-1);
      const metres = furthest === undefined ? 50_000 : wgs84Distance(cell, furthest.location);
      return { scope: 'national', radius: Math.max(1, Math.ceil(metres / 1000)), places };
    },
  },

  ZoneRecord: {
    fetchRestaurants(
      zone: StoredZone,
      args: Filters & Paging & Cell & { typeKeyword?: string | null },
      { world }: Context,
    ) {
      // The coordinates matter only for sorting by distance; which places are included depends on
      // the zone alone.
      const { typeKeyword, sortKey, latitude, longitude } = args;
      const places = [...world.places.values()].filter(
        place =>
          isInZone(world, place, zone) &&
          isRestaurant(place) &&
          (!typeKeyword || typeKeywordsOf(place).includes(typeKeyword)) &&
          matchesFilters(place, args, world),
      );
      return {
        shortAddress: zone.name,
        radius: zone.searchRadius,
        places: numberedPage(sorted(places, sortKey, { latitude, longitude }, world), args),
      };
    },
  },
};
