import { useEffect, useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { ErrorViewHome } from '../ui/ErrorViewHome';
import { KeyboardScrollView } from './KeyboardScrollView';
import { KeywordSuggestionRow } from './KeywordSuggestionRow';
import { NoSuggestions } from './NoSuggestions';
import { makeSuggestions } from './makeSuggestions';
import { PlaceSuggestionRow } from './PlaceSuggestionRow';
import { loadPlaceSuggestions } from './searchQueries';

/** Words to search for and single places that begin like what stands in the search field. */
export function AutocompletePlaces({ query }: { query: string }) {
  const [suggestions] = useState(() => makeSuggestions(loadPlaceSuggestions));
  const { query: answered, answer, failure } = useNode(suggestions);
  const scroll = useRef<ScrollView>(null);

  useEffect(() => {
    const { centerCoordinate, zoomLevel } = nodeIndex.map.state;
    const camera = { map_coordinate: centerCoordinate, map_zoom_level: zoomLevel };
    nodeIndex.actions.log('component_loaded:map_autocomplete_places', camera);
    return suggestions.stop;
  }, [suggestions]);
  useEffect(
    () => suggestions.subscribe(() => scroll.current?.scrollTo({ y: 0, animated: false })),
    [suggestions],
  );
  useEffect(() => suggestions.suggest(query), [suggestions, query]);

  if (answer === null) {
    if (failure === null) return null;
    return <ErrorViewHome errorType={failure} retry={() => suggestions.suggest(query)} />;
  }
  const { keywords, places } = answer;
  return (
    <KeyboardScrollView ref={scroll}>
      {keywords.map(name => (
        <KeywordSuggestionRow key={`keyword ${name}`} name={name} query={answered} />
      ))}
      {places.map(place => (
        <PlaceSuggestionRow key={place.eid} place={place} query={answered} />
      ))}
      {keywords.length + places.length === 0 && <NoSuggestions />}
    </KeyboardScrollView>
  );
}
