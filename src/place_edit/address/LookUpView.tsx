/*
 * Holds the state of a search form and draws it: a text field, an optional country button and a
 * list of results. `search` on the node puts a fresh paged list into the state and starts its
 * fetch, and the view, subscribed to the node, renders whichever list is there. Choosing a country
 * drops the old results without starting a new search; the caller hears of it through `onChange`.
 * The ref of the field lives on the node, so that the keyboard can be opened again once the
 * country popup is done.
 */
import { createRef, Fragment } from 'react';
import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import type { TextInput } from 'react-native';
import { createNode } from '../../core/createNode';
import { afterPopup } from '../../core/modalNode';
import { nodeIndex } from '../../core/nodeIndex';
import { makePagedList } from '../../core/pagedList';
import type { PagedListNode } from '../../core/pagedList';
import { useNode } from '../../core/useNode';
import { dismissKeyboard, openKeyboard } from '../../platform/keyboard';
import { KeyboardScrollView } from '../../search/KeyboardScrollView';
import { NoSuggestions } from '../../search/NoSuggestions';
import { Icon } from '../../ui/Icon';
import { PagedList } from '../../ui/lists/PagedList';
import { NavigationHeader } from '../../ui/navigation/NavigationHeader';
import { SelectModal } from '../../ui/popups/SelectModal';
import { SearchBar } from '../../ui/SearchBar';
import { Text } from '../../ui/Text';
import { color, size, typography } from '../../ui/theme';
import { Touchable } from '../../ui/Touchable';
import { countryNidNameMappings, countryNidNamePairs } from '../../util/countryMappings';

interface State<Found> {
  /**
   * As typed, including outer spaces; `search` decides what is sent.
   */
  text: string;
  /** The country to search in; null until it was chosen. */
  countryNid: string | null;
  /** Null before the first search. Each search has a new list, so that only the latest results are shown. */
  results: PagedListNode<Numbered<Found>> | null;
}

/** Numbered, because two results may have the same name and address. */
type Numbered<Found> = { no: number; found: Found };

/**
 * Derived from the factory, so the node's type keeps `Found` and follows changes to its methods.
 */
type LookUp<Found> = ReturnType<typeof makeLookUp<Found>>;

/** Searches a directory when the text is submitted. */
export function makeLookUp<Found>(
  start: Pick<State<Found>, 'text' | 'countryNid'>,
  find: (query: string, countryNid: string) => Promise<Found[]>,
) {
  const { actions, modal } = nodeIndex;
  const state: State<Found> = { ...start, results: null };
  return createNode({
    state,
    field: createRef<TextInput>(),

    textChanged(text: string) {
      this.setState({ text });
    },
    search() {
      dismissKeyboard();
      // Read once for this list. Typing while the request runs does not alter it, and fetching the
      // same list again repeats the same query.
      const { text, countryNid } = this.state;
      // Trimming only serves to detect blank text. Other text is sent as it stands, so ' cafe '
      // keeps its spaces.
      const query = text.trim() === '' ? '' : text;
      const results = makePagedList<Numbered<Found>>({
        id: ({ no }) => String(no),
        // The number is the position in this answer and starts at 0 in each search: two results
        // with equal names get 0 and 1, and so different ids.
        load: async () => (await find(query, countryNid ?? '')).map((found, no) => ({ no, found })),
        // `find` returns its whole answer at once, so there is no further page to ask for.
        isComplete: () => true,
      });
      // Set before fetching, so the view already has the new list while the request runs.
      this.setState({ results });
      void results.fetch();
    },

    /** Opens the list of countries. `onChange` is called with the new one. */
    chooseCountry(isOffered: (countryNid: string) => boolean, onChange: (nid: string) => void) {
      dismissKeyboard();
      modal.openModalWithComponent(SelectModal<string>, {
        title: '국가',
        options: countryNidNamePairs
          .filter(([nid]) => isOffered(nid))
          .map(([value, label]) => ({ value, label })),
        selected: this.state.countryNid,
        select: countryNid => {
          actions.log('country_changed', { country_nid: countryNid });
          // The results belong to the former country. The text stays, so it can be submitted again
          // for the new one.
          this.setState({ countryNid, results: null });
          // Runs after the state was set, so a callback that reads the node finds the new country.
          onChange(countryNid);
          // The ref is read when the callback runs, not when the country is picked.
          afterPopup(() => openKeyboard(this.field.current));
        },
      });
    },
  });
}

interface Props<Found> {
  /**
   * Made and kept by the caller; the view has no state of its own.
   */
  lookUp: LookUp<Found>;
  title: string;
  placeHolder: string;
  nothingFound: string;
  back: () => void;
  /** Omitted if there is only one country to search in. */
  chooseCountry?: () => void;
  /**
   * Replaces the node's own `search` on submit. A replacement must call `lookUp.search` itself if
   * results are to appear.
   */
  search?: () => void;
  /** Renders a row. */
  children: (found: Found) => ReactElement;
}

/** A search field with its results. This is the first step of adding a place. */
export function LookUpView<Found>(props: Props<Found>) {
  const { lookUp, title, placeHolder, nothingFound, back, chooseCountry, children } = props;
  const { search = lookUp.search } = props;
  // The handlers below are passed on as bare methods, which relies on the node keeping `this`
  // bound to itself.
  const { text, countryNid, results } = useNode(lookUp);
  return (
    <View style={styles.page}>
      <NavigationHeader title={title} onPressBack={back} />
      <View style={styles.bar}>
        {chooseCountry && (
          <Touchable style={styles.country} onPress={chooseCountry}>
            <Text style={styles.countryName} numberOfLines={1}>
              {countryNidNameMappings[countryNid ?? ''] ?? '국가선택'}
            </Text>
            <Icon name="navigation/more_down_small" size={18} color={color.gray700} />
          </Touchable>
        )}
        <SearchBar
          ref={lookUp.field}
          placeHolder={placeHolder}
          autoFocus
          value={text}
          onChangeText={lookUp.textChanged}
          onSubmitEditing={search}
        />
      </View>
      {results ? (
        <PagedList node={results} empty={<NoSuggestions text={nothingFound} />}>
          {({ data }) => (
            <KeyboardScrollView>
              {data.map(({ no, found }) => (
                <Fragment key={no}>{children(found)}</Fragment>
              ))}
            </KeyboardScrollView>
          )}
        </PagedList>
      ) : (
        <KeyboardScrollView>{null}</KeyboardScrollView>
      )}
    </View>
  );
}

/**
 * Of the 120 points of the country button, the paddings (12 and 6) and the icon (18) leave 84 for
 * the name. `flexShrink` makes a longer name give way instead of pushing the icon out.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background },
  bar: {
    flexDirection: 'row',
    gap: 8,
    paddingVertical: size.componentVerticalPadding,
    paddingHorizontal: size.pageHorizontalPadding,
  },
  country: {
    flexDirection: 'row',
    alignItems: 'center',
    maxWidth: 120,
    height: 40,
    paddingLeft: 12,
    paddingRight: 6,
    borderRadius: size.buttonBorderRadius,
    backgroundColor: color.gray200,
  },
  countryName: { ...typography.body, flexShrink: 1 },
});
