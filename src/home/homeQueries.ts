import { QueryError } from '../core/QueryError';
import { searchClient } from '../core/searchClient';
import { costRatingsToArguments } from '../util/filterArguments';
import type { Coordinate, PlaceRecord, ZoneRecord } from '../util/records';
import type { MainFilters } from './homeState';
import { PAGE_LENGTH } from './placeEntries';

export interface PlacesAnswer {
  places: (PlaceRecord & { no: number })[];
  /** In metres; the server chooses it when it was not asked for one. */
  radius: number;
  shortAddress?: string;
}

export interface TypedSearchAnswer {
  type: 'place' | 'region';
  location: Coordinate;
  shortAddress: string;
  radius: number;
  places: PlaceRecord[];
  regions: { location: Coordinate }[];
}

const SECONDS_TO_WAIT = { timeout: 20 };

/** The placeholders that every list shares, and their arguments in the same order. */
const FLAGS = 'attractive: ?, newlyOpened: ?, hasRoom: ?, parking: ?, booking: ?';

function flags({ attractive, newlyOpened, hasRoom, parking, booking }: MainFilters) {
  return [attractive, newlyOpened, hasRoom, parking, booking] as const;
}

const FILTERS =
  `radius: ?, sortKey: ?, isOpen: ?, minRatingScore: ?, costRatings: ?, ${FLAGS}` as const;

/** The arguments of a placeholder that a query has only sometimes. */
const ifAny = <T>(argument: T | null): [] | [T] => (argument === null ? [] : [argument]);

/** Places around a point: the best restaurants, or those that match a text. */
export async function loadPlacesAround(
  text: string | null,
  { latitude, longitude }: Coordinate,
  radius: number | null,
  filters: MainFilters,
  offset: number | null,
): Promise<PlacesAnswer> {
  const list = text === null ? 'fetchRestaurants(' : 'searchPlaces(query: ?, ';
  const page =
    offset === null
      ? (`count: ${PAGE_LENGTH}, ${FILTERS}) {shortAddress radius` as const)
      : (`count: ${PAGE_LENGTH}, offset: ?, ${FILTERS}) {radius` as const);
  const { map } = await searchClient.query(
    [
      `map {cell(latitude: ?, longitude: ?) {${list}${page} places {no PLACE_ROW_FIELDS}}}}`,
      latitude,
      longitude,
      ...ifAny(text),
      ...ifAny(offset),
      radius,
      filters.sortKey,
      filters.isOpen,
      filters.minRatingScore,
      costRatingsToArguments(filters.costRatings),
      ...flags(filters),
    ],
    SECONDS_TO_WAIT,
  );
  return 'searchPlaces' in map.cell ? map.cell.searchPlaces : map.cell.fetchRestaurants;
}

export async function loadPlacesInZone(
  zone: Pick<ZoneRecord, 'eid'>,
  { latitude, longitude }: Coordinate,
  filters: MainFilters,
  offset: number | null,
): Promise<PlacesAnswer> {
  const page = offset === null ? '' : ', offset: ?';
  const { zones } = await searchClient.query(
    [
      `zones {zone(zoneEid: ?) {fetchRestaurants(latitude: ?, longitude: ?, count: ${PAGE_LENGTH}${page}, sortKey: ?, isOpen: ?, minRatingScore: ?, typeKeyword: ?, costRatings: ?, ${FLAGS}) {radius places {no PLACE_ROW_FIELDS}}}}`,
      zone.eid,
      latitude,
      longitude,
      ...ifAny(offset),
      filters.sortKey,
      filters.isOpen,
      filters.minRatingScore,
      filters.typeKeyword,
      costRatingsToArguments(filters.costRatings),
      ...flags(filters),
    ],
    SECONDS_TO_WAIT,
  );
  if (!zones.zone) throw new QueryError('SERVER_ERROR');
  return zones.zone.fetchRestaurants;
}

/** A text as people type it: the server finds out whether it names places or a region. */
export async function searchRegionsAndPlaces(
  text: string,
  { latitude, longitude }: Coordinate,
): Promise<TypedSearchAnswer> {
  const { map } = await searchClient.query(
    [
      'map {cell(latitude: ?, longitude: ?) {searchRegionsAndPlaces(query: ?) {type location {latitude longitude} shortAddress radius sortOrder places {PLACE_ROW_FIELDS} regions {eid name type label zoomLevel location {latitude longitude}}}}}',
      latitude,
      longitude,
      text,
    ],
    SECONDS_TO_WAIT,
  );
  return map.cell.searchRegionsAndPlaces;
}
