/*
 * Provides the search field shared by the pages that choose a place or an item; a `SubjectSearch`
 * object supplies the queries, rows and actions. An empty field shows a first list that is loaded
 * once, and typed text replaces it with suggestions that follow each change. Submitting the text
 * opens the page with all results. Each of the two lists keeps its own loader in React state, so a
 * new `search` object on a later render doesn't restart it.
 */
import { useEffect, useState } from 'react';
import type { ReactElement } from 'react';
import { View } from 'react-native';
import type { EventParams } from '../core/actionsNode';
import { nodeIndex } from '../core/nodeIndex';
import { makePagedList } from '../core/pagedList';
import { useNode } from '../core/useNode';
import { dismissKeyboard } from '../platform/keyboard';
import { SuggestionsPlaceholder } from '../search/SuggestionsPlaceholder';
import { KeyboardScrollView } from '../search/KeyboardScrollView';
import { NoSuggestions } from '../search/NoSuggestions';
import { makeSuggestions } from '../search/makeSuggestions';
import { AddMissing } from '../ui/AddMissing';
import { Spinner } from '../ui/LoadingOrError';
import { PagedList } from '../ui/lists/PagedList';
import { SearchBar } from '../ui/SearchBar';
import { selectPlaceOrItemPage as shared } from '../ui/styles/selectPlaceOrItemPage';

interface Subject {
  eid: string;
}

/** How to search for the subject of a review, a place or an item. */
export interface SubjectSearch<Found extends Subject> {
  /** Used in the names of usage events. */
  kind: 'places' | 'items';
  /** Additional parameters for usage events. */
  eventParams?: EventParams;
  /** Loads what is shown before anything is typed. */
  loadFirst: () => Promise<Found[]>;
  suggest: (query: string) => Promise<Found[]>;
  /** `isFirst` is true for rows that are shown before anything is typed. */
  row: (subject: Found, isFirst: boolean) => ReactElement;
  missing: { question: string; button: string };
  /**
   * Gets an empty string when called from the list that is shown before anything is typed.
   */
  add: (query: string) => void;
  /** Opens the page with all results. */
  search: (query: string) => void;
}

interface Props<Found extends Subject> {
  /** Null while the location is being determined. */
  search: SubjectSearch<Found> | null;
  placeHolder: string;
  close: () => void;
}

/** A search field with suggestions below it. */
export function SubjectSearchView<Found extends Subject>({
  search,
  placeHolder,
  close,
}: Props<Found>) {
  const [text, setText] = useState('');
  // Text of nothing but spaces counts as empty and keeps the first list. Other text is passed on
  // untrimmed: "  " becomes "", but " tea" stays " tea".
  const query = text.trim() === '' ? '' : text;
  function submit(typed: string) {
    // Without a `search` the location isn't known yet, so submitting does nothing and the typed
    // text stays for another try.
    if (typed.trim() === '' || !search) return;
    dismissKeyboard();
    search.search(typed);
  }
  return (
    <View style={shared.pageContainer}>
      <View style={shared.searchBarContainer}>
        <SearchBar
          placeHolder={placeHolder}
          autoFocus
          backMode
          onPressClose={close}
          onChangeText={setText}
          blurOnSubmit={false} // the keyboard stays open if the search cannot start yet
          onSubmitEditing={({ nativeEvent }) => submit(nativeEvent.text)}
        />
      </View>
      {!search ? (
        <Spinner />
      ) : query === '' ? (
        <FirstSubjects search={search} />
      ) : (
        <Suggestions search={search} query={query} />
      )}
    </View>
  );
}

function FirstSubjects<Found extends Subject>({ search }: { search: SubjectSearch<Found> }) {
  const { actions } = nodeIndex;
  const name = search.kind === 'places' ? 'nearby_places' : 'recent_items';
  // The initializer runs once per mount, so the list keeps the `loadFirst` of the first render.
  // Typing unmounts this component; clearing the field mounts it again with a new list, which
  // loads again.
  const [list] = useState(() =>
    makePagedList<Found>({
      id: ({ eid }) => eid,
      load: search.loadFirst,
      onLoaded: ({ length }) =>
        actions.log(`data_loaded:${name}`, {
          ...search.eventParams,
          [`${search.kind}_count`]: length,
        }),
      // `loadFirst` delivers everything at once, so the list is complete after one load, whatever
      // its length.
      isComplete: () => true,
    }),
  );
  useEffect(() => {
    actions.log(`component_loaded:${name}`);
    void list.fetch();
  }, [actions, list, name]);
  // Shown below the subjects and, through `empty`, in place of them if there are none.
  const missing = <AddMissing {...search.missing} onPress={() => search.add('')} />;
  return (
    <PagedList node={list} empty={missing}>
      {({ data }) => (
        <KeyboardScrollView>
          {data.map(subject => search.row(subject, true))}
          {missing}
        </KeyboardScrollView>
      )}
    </PagedList>
  );
}

function Suggestions<Found extends Subject>({
  search,
  query,
}: {
  search: SubjectSearch<Found>;
  query: string;
}) {
  // One suggestions node serves all queries typed while this component is mounted. It keeps the
  // `suggest` function of the first render, and with a debounce of 0 no delay is asked for between
  // typing and searching.
  const [suggestions] = useState(() => makeSuggestions(search.suggest, { debounce: 0 }));
  const { result, failure } = useNode(suggestions);
  const { actions } = nodeIndex;
  const { kind } = search;
  // Depends on nothing that typing changes, so the event is logged once per mount, and `stop` runs
  // on unmounting rather than between two queries.
  useEffect(() => {
    actions.log(`component_loaded:post_autocomplete_${kind}`);
    return suggestions.stop;
  }, [actions, kind, suggestions]);
  // Runs on mounting and again whenever the query changes, unlike the effect above. Rows of an
  // earlier result can stay visible until the node changes its `result`.
  useEffect(() => {
    actions.log(`state_changed_autocomplete_${kind}:query`, { query });
    suggestions.suggest(query);
  }, [actions, kind, suggestions, query]);
  // Null means there is no result to show, because of waiting or a failure; an empty array is an
  // answer without matches and is handled below. Retrying repeats the query of the current render.
  if (result === null) {
    return <SuggestionsPlaceholder failure={failure} retry={() => suggestions.suggest(query)} />;
  }
  return (
    <KeyboardScrollView>
      {result.map(subject => search.row(subject, false))}
      {result.length === 0 && <NoSuggestions />}
    </KeyboardScrollView>
  );
}
