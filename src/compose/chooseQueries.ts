/*
 * Holds the queries behind choosing a place or an item: first lists, suggestions and full results.
 * Each function fills the `?` marks of a query text with the values listed after it and unwraps
 * the part of the answer that its callers need. Errors aren't caught here, so a failed query
 * rejects the promise of the caller.
 */
import { apiClient } from '../core/apiClient';
import { searchClient } from '../core/searchClient';
import type { ItemSortOrder } from '../util/apiTypes';
import type { Coordinate, PlaceRecord } from '../util/records';
import type { TaggedItem } from './review';

/**
 * The values replace the `?` marks by position, so latitude has to come before longitude here and
 * in the other place queries.
 */
export async function loadNearbyPlaces({
  latitude,
  longitude,
}: Coordinate): Promise<PlaceRecord[]> {
  const { map } = await searchClient.query([
    'map {cell(latitude: ?, longitude: ?) {nearbyPlaces {PLACE_DEFAULT_FIELDS}}}',
    latitude,
    longitude,
  ]);
  return map.cell.nearbyPlaces;
}

export async function suggestPlaces(
  { latitude, longitude }: Coordinate,
  query: string,
): Promise<PlaceRecord[]> {
  const { map } = await searchClient.query([
    'map {cell(latitude: ?, longitude: ?) {autocompletePlaces(query: ?) {PLACE_DEFAULT_FIELDS}}}',
    latitude,
    longitude,
    query,
  ]);
  return map.cell.autocompletePlaces;
}

/** With the scope "world" the server searched everywhere, otherwise within the radius (kilometres). */
export interface FoundPlaces {
  scope: string;
  radius: number;
  places: PlaceRecord[];
}

/**
 * Unlike the suggestions, this returns the scope and radius with the places, so the caller can
 * tell how far the server searched. It also sets its own timeout.
 */
export async function findPlaces(
  { latitude, longitude }: Coordinate,
  query: string,
): Promise<FoundPlaces> {
  const { map } = await searchClient.query(
    [
      'map {cell(latitude: ?, longitude: ?) {searchPlacesForPost(query: ?) {scope radius places {PLACE_DEFAULT_FIELDS}}}}',
      latitude,
      longitude,
      query,
    ],
    { timeout: 20 },
  );
  return map.cell.searchPlacesForPost;
}

/**
 * Asks for at most 7 items and uses `apiClient`, whereas the other queries here go through
 * `searchClient`.
 */
export async function loadRecentItems(): Promise<TaggedItem[]> {
  const { catalog } = await apiClient.query([
    'catalog {recentItems(first: 7) {eid name icon type maker {name}}}',
  ]);
  return catalog.recentItems;
}

export async function suggestItems(query: string): Promise<(TaggedItem & { saved: boolean })[]> {
  const { catalog } = await searchClient.query([
    'catalog {autocompleteUserItems(query: ?) {item {eid name icon type maker {name}} saved}}',
    query,
  ]);
  // Merges each pair into one flat object: `{ item: { eid, name }, saved: true }` becomes `{ eid,
  // name, saved: true }`, which can be used as a `TaggedItem` directly.
  return catalog.autocompleteUserItems.map(({ item, saved }) => ({ ...item, saved }));
}

/**
 * Returns just the array of items; the order is left to the server, which gets `sortOrder` as the
 * second value.
 */
export async function findItems(query: string, sortOrder: ItemSortOrder) {
  const { catalog } = await searchClient.query(
    [
      'catalog {searchItems(query: ?, sortOrder: ?) {scope count items {eid name altName icon type keywords {name positive}  maker {name} ratingsCount recommendCount goodCount subparCount defaultPhoto {uri uriSmallSquare width height}}}}',
      query,
      sortOrder,
    ],
    { timeout: 20 },
  );
  return catalog.searchItems.items;
}
