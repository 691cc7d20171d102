import { memo, useEffect, useRef, useState } from 'react';
import type { ReactElement } from 'react';
import { useNode } from '../core/useNode';
import type { ScrollView } from '../ui/lists/ScrollView';
import { KeyboardScrollView } from './KeyboardScrollView';
import { makeSuggestions } from './makeSuggestions';
import { NoSuggestions } from './NoSuggestions';
import { SuggestionsPlaceholder } from './SuggestionsPlaceholder';

interface RowsProps<Answer> {
  /** A stable function: typing on then leaves the rows alone until the next answer. */
  rows: (answer: Answer, query: string) => ReactElement[];
  /** Stands in place of the rows where there are none. */
  nothing?: string | undefined;
}

interface Props<Answer> extends RowsProps<Answer> {
  query: string;
  load: (query: string) => Promise<Answer>;
  /** For usage events: told of each text for which there are suggestions to show. */
  onRequest?: (query: string) => void;
  /** No list of results follows: rows for an older text must not hide that the newest has failed. */
  isFinal?: boolean;
}

/** What may be meant by the text in a search field, while somebody types. */
export function SuggestionList<Answer>(props: Props<Answer>) {
  const { query, load, onRequest, isFinal = false, rows, nothing } = props;
  const [suggestions] = useState(() => makeSuggestions(load, { onRequest }));
  const { query: answered, answer, failure } = useNode(suggestions);
  useEffect(() => suggestions.stop, [suggestions]);
  useEffect(() => suggestions.suggest(query), [suggestions, query]);
  const scroll = useRef<ScrollView>(null);
  useEffect(
    () => suggestions.subscribe(() => scroll.current?.scrollTo({ y: 0, animated: false })),
    [suggestions],
  );

  if (query === '') return null; // only blanks stand in the field
  if (answer === null || (isFinal && failure !== null)) {
    return <SuggestionsPlaceholder failure={failure} retry={() => suggestions.suggest(query)} />;
  }
  return (
    <KeyboardScrollView ref={scroll}>
      <Rows answer={answer} query={answered} rows={rows} nothing={nothing} />
    </KeyboardScrollView>
  );
}

interface AnsweredProps<Answer> extends RowsProps<Answer> {
  answer: Answer;
  query: string;
}

const Rows = memo(function Rows<Answer>(props: AnsweredProps<Answer>) {
  const { answer, query, rows, nothing } = props;
  const drawn = rows(answer, query);
  return drawn.length > 0 ? drawn : <NoSuggestions text={nothing} />;
}) as <Answer>(props: AnsweredProps<Answer>) => ReactElement;
