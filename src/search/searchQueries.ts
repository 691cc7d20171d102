import { nodeIndex } from '../core/nodeIndex';
import { searchClient } from '../core/searchClient';
import type { PlaceRecord } from '../util/records';

/** What may be meant by the first letters of a search: words to search for, and single places. */
export interface PlaceSuggestions {
  keywords: string[];
  places: PlaceRecord[];
}

export async function loadPlaceSuggestions(query: string): Promise<PlaceSuggestions> {
  const { actions, home } = nodeIndex;
  const [{ latitude, longitude }] = home.mapArea();
  const { map } = await searchClient.query([
    'map {cell(latitude: ?, longitude: ?) {autocompletePlaces(query: ?) {PLACE_DEFAULT_FIELDS} autocompleteKeywords(query: ?) {name}}}',
    latitude,
    longitude,
    query,
    query,
  ]);
  const keywords = map.cell.autocompleteKeywords.map(({ name }) => name);
  const places = map.cell.autocompletePlaces.map(withProvince);
  actions.log('data_loaded:autocomplete_places', { query, keywords_count: keywords.length });
  return { keywords, places };
}

/** Suggestions come from the whole country. */
function withProvince(place: PlaceRecord): PlaceRecord {
  const { stateName, shortAddressText } = place;
  if (stateName === '' || shortAddressText === '') return place;
  return { ...place, shortAddressText: `${stateName} ${shortAddressText}` };
}
