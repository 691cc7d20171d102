/*
 * Lets the user pick a maker from the popular ones or from a search, or go on to register a new
 * one. Typing goes through `searchQueryChanged`, which waits for a pause and then calls `refresh`;
 * mounting and `retry` call `refresh` directly. The outcome lands in the state that the view
 * draws. A choice leaves through `updateMaker`, which is also passed on to the page for new
 * makers.
 */
import { View } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { toQueryError } from '../core/QueryError';
import { latestOnly } from '../core/staleRequests';
import { useNode } from '../core/useNode';
import { dismissKeyboard } from '../platform/keyboard';
import { KeyboardScrollView } from '../search/KeyboardScrollView';
import { SearchHistoryRow } from '../search/SearchHistoryRow';
import { ErrorViewHome } from '../ui/ErrorViewHome';
import { FormButton } from '../ui/form/FormButton';
import { Spinner } from '../ui/LoadingOrError';
import { SearchBar } from '../ui/SearchBar';
import { selectPlaceOrItemPage as shared } from '../ui/styles/selectPlaceOrItemPage';
import type { ErrorType } from '../util/errorTexts';
import { AddNewMakerPage } from './AddNewMakerPage';
import { loadPopularMakers, searchMakers } from './itemFormQueries';
import type { MakerRecord } from './itemFormQueries';

interface Props {
  /** Called with the maker before the page closes. */
  updateMaker: (maker: MakerRecord) => void;
}

interface State {
  /** The text of the latest response. If empty, `searchedMakers` are the popular makers. */
  query: string;
  /** Null until the first response. */
  searchedMakers: MakerRecord[] | null;
  /** The error type if the latest request failed. */
  failure: ErrorType | null;
}

/** Milliseconds after the last keystroke until the search starts. */
const DEBOUNCE = 200;

export function makeSelectMakerPage({ updateMaker }: Props) {
  const { actions, routes } = nodeIndex;
  // Each call of `beginRequest` returns a check that tells whether that request is still the
  // newest.
  const beginRequest = latestOnly();
  const state: State = { query: '', searchedMakers: null, failure: null };
  return createNode({
    state,
    timer: undefined as ReturnType<typeof setTimeout> | undefined,
    latestText: '',

    componentDidMount() {
      actions.log('page_loaded');
      void this.refresh('');
    },
    // Drops a search that is still waiting for its delay, so that it does not start after the page
    // is gone.
    componentWillUnmount() {
      clearTimeout(this.timer);
    },

    // Restarts the delay on each change: '새' at 0 ms and '새벽' at 100 ms lead to a single search,
    // for '새벽', at 300 ms.
    searchQueryChanged(text: string) {
      clearTimeout(this.timer);
      this.timer = setTimeout(() => void this.refresh(text), DEBOUNCE);
    },
    async refresh(text: string) {
      const query = text.trim();
      // Kept apart from `state.query`, which changes only when a request ends, so that `retry`
      // repeats the newest request.
      this.latestText = query;
      const isCurrent = beginRequest();
      try {
        const makers = await (query === '' ? loadPopularMakers() : searchMakers(query));
        // Responses can arrive out of order. An outdated one is dropped before it is logged or
        // stored, as it would replace the makers for a newer text.
        if (!isCurrent()) return;
        const eventParams = { makers_count: makers.length };
        if (query === '') actions.log('data_loaded:popular_makers', eventParams);
        else actions.log('data_loaded:search_makers', { query, ...eventParams });
        this.setState({ query, searchedMakers: makers, failure: null });
      } catch (error) {
        // Records the query even though the search failed, so that `add` can still pass that text
        // on as the name of a new maker. The earlier `searchedMakers` stay in the state.
        if (isCurrent()) this.setState({ query, failure: toQueryError(error).type });
      }
    },
    retry() {
      void this.refresh(this.latestText);
    },

    choose(maker: MakerRecord) {
      updateMaker(maker);
      routes.rootBack();
    },
    add() {
      dismissKeyboard();
      // The name is the trimmed text of the latest finished request, or '' if that one was for the
      // popular makers.
      const props = { makerName: this.state.query, callback: updateMaker };
      routes.rootRoute(AddNewMakerPage, 'PushFromRight', props);
    },
  });
}

function SelectMakerView({ page }: { page: ReturnType<typeof makeSelectMakerPage> }) {
  // A failure takes precedence over the rows, even if earlier makers are still in the state. Null
  // makers show the spinner, while an empty array shows neither rows nor spinner. The button for a
  // new maker is there in all of these cases.
  const { searchedMakers, failure } = useNode(page);
  const { actions, routes } = nodeIndex;
  return (
    <View style={shared.pageContainer}>
      <View style={shared.searchBarContainer}>
        <SearchBar
          placeHolder="메이커를 검색하세요"
          autoFocus
          backMode
          onPressClose={() => actions.do(routes.rootBack, 'button_pressed:close')}
          onChangeText={page.searchQueryChanged}
        />
      </View>
      <KeyboardScrollView>
        {failure !== null ? (
          <ErrorViewHome errorType={failure} retry={page.retry} />
        ) : (
          (searchedMakers?.map(maker => (
            <SearchHistoryRow
              key={maker.eid}
              icon="attribute/maker"
              text={maker.name}
              onPress={() => page.choose(maker)}
            />
          )) ?? <Spinner />)
        )}
        <FormButton
          question="찾는 메이커가 없나요?"
          text="신규 메이커 등록"
          icon="action/plus"
          isMain
          onPress={page.add}
        />
      </KeyboardScrollView>
    </View>
  );
}

/** Chooses the maker of an item, or adds a new one. */
export const SelectMakerPage = definePage('SelectMakerPage', makeSelectMakerPage, SelectMakerView);
