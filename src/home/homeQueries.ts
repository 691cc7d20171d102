import { QueryError } from '../core/QueryError';
import { searchClient } from '../core/searchClient';
import { costRatingsToArguments } from '../util/filterArguments';
import type { Coordinate, PlaceRecord, ZoneRecord } from '../util/records';
import type { MainFilters } from './homeState';
import { PAGE_LENGTH } from './placeEntries';

export interface PlacesResponse {
  places: (PlaceRecord & { no: number })[];
  /** In metres. The server chooses it if the request has none. */
  radius: number;
  shortAddress?: string;
}

export interface TypedSearchResponse {
  type: 'place' | 'region';
  location: Coordinate;
  shortAddress: string;
  radius: number;
  places: PlaceRecord[];
  regions: { location: Coordinate }[];
}

const REQUEST_OPTIONS = { timeout: 20 };

/** The filter arguments that all lists share. `flags` gives their values in the same order. */
const FLAGS = 'attractive: ?, newlyOpened: ?, hasRoom: ?, parking: ?, booking: ?';

function flags({ attractive, newlyOpened, hasRoom, parking, booking }: MainFilters) {
  return [attractive, newlyOpened, hasRoom, parking, booking] as const;
}

const FILTERS =
  `radius: ?, sortKey: ?, isOpen: ?, minRatingScore: ?, costRatings: ?, ${FLAGS}` as const;

/** The value of an optional argument; nothing if it is null, as the query then has no placeholder for it. */
const optional = <T>(argument: T | null): [] | [T] => (argument === null ? [] : [argument]);

/** Loads places around a point: the best restaurants, or those that match a text. */
export async function loadPlacesAround(
  text: string | null,
  { latitude, longitude }: Coordinate,
  radius: number | null,
  filters: MainFilters,
  offset: number | null,
): Promise<PlacesResponse> {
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
      ...optional(text),
      ...optional(offset),
      radius,
      filters.sortKey,
      filters.isOpen,
      filters.minRatingScore,
      costRatingsToArguments(filters.costRatings),
      ...flags(filters),
    ],
    REQUEST_OPTIONS,
  );
  return 'searchPlaces' in map.cell ? map.cell.searchPlaces : map.cell.fetchRestaurants;
}

export async function loadPlacesInZone(
  zone: Pick<ZoneRecord, 'eid'>,
  { latitude, longitude }: Coordinate,
  filters: MainFilters,
  offset: number | null,
): Promise<PlacesResponse> {
  const page = offset === null ? '' : ', offset: ?';
  const { zones } = await searchClient.query(
    [
      `zones {zone(zoneEid: ?) {fetchRestaurants(latitude: ?, longitude: ?, count: ${PAGE_LENGTH}${page}, sortKey: ?, isOpen: ?, minRatingScore: ?, typeKeyword: ?, costRatings: ?, ${FLAGS}) {radius places {no PLACE_ROW_FIELDS}}}}`,
      zone.eid,
      latitude,
      longitude,
      ...optional(offset),
      filters.sortKey,
      filters.isOpen,
      filters.minRatingScore,
      filters.typeKeyword,
      costRatingsToArguments(filters.costRatings),
      ...flags(filters),
    ],
    REQUEST_OPTIONS,
  );
  if (!zones.zone) throw new QueryError('SERVER_ERROR');
  return zones.zone.fetchRestaurants;
}

/** Searches for a typed text. The server finds out whether it names places or a region. */
export async function searchRegionsAndPlaces(
  text: string,
  { latitude, longitude }: Coordinate,
): Promise<TypedSearchResponse> {
  const { map } = await searchClient.query(
    [
      'map {cell(latitude: ?, longitude: ?) {searchRegionsAndPlaces(query: ?) {type location {latitude longitude} shortAddress radius sortOrder places {PLACE_ROW_FIELDS} regions {eid name type label zoomLevel location {latitude longitude}}}}}',
      latitude,
      longitude,
      text,
    ],
    REQUEST_OPTIONS,
  );
  return map.cell.searchRegionsAndPlaces;
}
