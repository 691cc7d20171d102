import { useEffect } from 'react';
import { nodeIndex } from '../core/nodeIndex';
import { KeywordSuggestionRow } from './KeywordSuggestionRow';
import { PlaceSuggestionRow } from './PlaceSuggestionRow';
import { loadPlaceSuggestions } from './searchQueries';
import type { PlaceSuggestions } from './searchQueries';
import { SuggestionList } from './SuggestionList';

/** Suggestions for the text in the search bar: keywords and single places. */
export function AutocompletePlaces({ query }: { query: string }) {
  useEffect(() => {
    const { centerCoordinate, zoomLevel } = nodeIndex.map.state;
    const camera = { map_coordinate: centerCoordinate, map_zoom_level: zoomLevel };
    nodeIndex.actions.log('component_loaded:map_autocomplete_places', camera);
  }, []);
  return <SuggestionList query={query} load={loadPlaceSuggestions} rows={rows} />;
}

const rows = ({ keywords, places }: PlaceSuggestions, query: string) => [
  ...keywords.map(name => (
    <KeywordSuggestionRow
      key={`keyword ${name}`}
      name={name}
      query={query}
      onPress={() => search(name, query)}
    />
  )),
  ...places.map(place => <PlaceSuggestionRow key={place.eid} place={place} query={query} />),
];

function search(keyword: string, query: string) {
  const { actions, home } = nodeIndex;
  const event = 'place_keyword_row:place_keyword_pressed';
  actions.do(() => home.searchRegionsAndPlaces(keyword), event, { keyword, query });
}
