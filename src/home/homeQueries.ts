import { searchClient } from '../core/searchClient';
import { costRatingsToArguments } from '../util/filterArguments';
import { PLACE_ROW_FIELDS } from '../util/fieldSets';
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

function flags(filters: MainFilters) {
  const { attractive, newlyOpened, hasRoom, parking, booking } = filters;
  return [attractive, newlyOpened, hasRoom, parking, booking];
}

const paging = (offset: number) =>
  offset === 0 ? `count: ${PAGE_LENGTH}` : `count: ${PAGE_LENGTH}, offset: ?`;
const pagingArguments = (offset: number) => (offset === 0 ? [] : [offset]);

/** Places around a point: the best restaurants, or those that match a text. */
export async function loadPlacesAround(
  text: string | null,
  { latitude, longitude }: Coordinate,
  radius: number | null,
  filters: MainFilters,
  offset: number,
): Promise<PlacesAnswer> {
  const list = text === null ? 'fetchRestaurants(' : 'searchPlaces(query: ?, ';
  const address = offset === 0 ? 'shortAddress ' : '';
  const { map } = await searchClient.query<{
    map: { cell: { fetchRestaurants?: PlacesAnswer; searchPlaces?: PlacesAnswer } };
  }>(
    [
      `map {cell(latitude: ?, longitude: ?) {${list}${paging(offset)}, radius: ?, sortKey: ?, isOpen: ?, minRatingScore: ?, costRatings: ?, ${FLAGS}) {${address}radius places {no ${PLACE_ROW_FIELDS}}}}}`,
      latitude,
      longitude,
      ...(text === null ? [] : [text]),
      ...pagingArguments(offset),
      radius,
      filters.sortKey,
      filters.isOpen,
      filters.minRatingScore,
      costRatingsToArguments(filters.costRatings),
      ...flags(filters),
    ],
    SECONDS_TO_WAIT,
  );
  return (map.cell.fetchRestaurants ?? map.cell.searchPlaces)!;
}

export async function loadPlacesInZone(
  zone: Pick<ZoneRecord, 'eid'>,
  { latitude, longitude }: Coordinate,
  filters: MainFilters,
  offset: number,
): Promise<PlacesAnswer> {
  const { zones } = await searchClient.query<{
    zones: { zone: { fetchRestaurants: PlacesAnswer } };
  }>(
    [
      `zones {zone(zoneEid: ?) {fetchRestaurants(latitude: ?, longitude: ?, ${paging(offset)}, sortKey: ?, isOpen: ?, minRatingScore: ?, typeKeyword: ?, costRatings: ?, ${FLAGS}) {radius places {no ${PLACE_ROW_FIELDS}}}}}`,
      zone.eid,
      latitude,
      longitude,
      ...pagingArguments(offset),
      filters.sortKey,
      filters.isOpen,
      filters.minRatingScore,
      filters.typeKeyword,
      costRatingsToArguments(filters.costRatings),
      ...flags(filters),
    ],
    SECONDS_TO_WAIT,
  );
  return zones.zone.fetchRestaurants;
}

/** A text as people type it: the server finds out whether it names places or a region. */
export async function searchRegionsAndPlaces(
  text: string,
  { latitude, longitude }: Coordinate,
): Promise<TypedSearchAnswer> {
  const { map } = await searchClient.query<{
    map: { cell: { searchRegionsAndPlaces: TypedSearchAnswer } };
  }>(
    [
      `map {cell(latitude: ?, longitude: ?) {searchRegionsAndPlaces(query: ?) {type location {latitude longitude} shortAddress radius sortOrder places {${PLACE_ROW_FIELDS}} regions {eid name type label zoomLevel location {latitude longitude}}}}}`,
      latitude,
      longitude,
      text,
    ],
    SECONDS_TO_WAIT,
  );
  return map.cell.searchRegionsAndPlaces;
}
