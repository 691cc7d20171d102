import { memo, useEffect, useRef, useState } from 'react';
import type { ReactElement } from 'react';
import { useNode } from '../core/useNode';
import type { ScrollView } from '../ui/lists/ScrollView';
import { KeyboardScrollView } from './KeyboardScrollView';
import { makeSuggestions } from './makeSuggestions';
import { NoSuggestions } from './NoSuggestions';
import { SuggestionsPlaceholder } from './SuggestionsPlaceholder';

interface RowsProps<Suggestions> {
  /** Must be a stable function, so that the rows re-render only when new suggestions arrive. */
  rows: (result: Suggestions, query: string) => ReactElement[];
  /** Shown if there are no rows. */
  nothing?: string | undefined;
}

interface Props<Suggestions> extends RowsProps<Suggestions> {
  query: string;
  load: (query: string) => Promise<Suggestions>;
  /** For usage events: called with each text for which suggestions are loaded or shown from the cache. */
  onRequest?: (query: string) => void;
  /** Without a list of results, a failed request shows its error instead of the rows for an older text. */
  isFinal?: boolean;
}

/** The suggestions for the text in a search field, while the user types. */
export function SuggestionList<Suggestions>(props: Props<Suggestions>) {
  const { query, load, onRequest, isFinal = false, rows, nothing } = props;
  const [suggestions] = useState(() => makeSuggestions(load, { onRequest }));
  const { query: loadedQuery, result, failure } = useNode(suggestions);
  useEffect(() => suggestions.stop, [suggestions]);
  useEffect(() => suggestions.suggest(query), [suggestions, query]);
  const scrollView = useRef<ScrollView>(null);
  useEffect(
    () => suggestions.subscribe(() => scrollView.current?.scrollTo({ y: 0, animated: false })),
    [suggestions],
  );

  if (query === '') return null; // the field contains only blanks
  if (result === null || (isFinal && failure !== null)) {
    return <SuggestionsPlaceholder failure={failure} retry={() => suggestions.suggest(query)} />;
  }
  return (
    <KeyboardScrollView ref={scrollView}>
      <Rows result={result} query={loadedQuery} rows={rows} nothing={nothing} />
    </KeyboardScrollView>
  );
}

interface LoadedRowsProps<Suggestions> extends RowsProps<Suggestions> {
  result: Suggestions;
  query: string;
}

const Rows = memo(function Rows<Suggestions>(props: LoadedRowsProps<Suggestions>) {
  const { result, query, rows, nothing } = props;
  const elements = rows(result, query);
  return elements.length > 0 ? elements : <NoSuggestions text={nothing} />;
}) as <Suggestions>(props: LoadedRowsProps<Suggestions>) => ReactElement;
