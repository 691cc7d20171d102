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
  /** Takes the maker before the page closes. */
  updateMaker: (maker: MakerRecord) => void;
}

interface State {
  /** The text that was answered last; without one the makers are the popular ones. */
  query: string;
  /** Null until there has been an answer. */
  searchedMakers: MakerRecord[] | null;
  /** The type of the error when the newest text brought no answer. */
  failure: ErrorType | null;
}

/** Whoever types on has not finished the word (milliseconds). */
const DEBOUNCE = 200;

export function makeSelectMakerPage({ updateMaker }: Props) {
  const { actions, routes } = nodeIndex;
  const beginRequest = latestOnly();
  const state: State = { query: '', searchedMakers: null, failure: null };
  return createNode({
    state,
    pause: undefined as ReturnType<typeof setTimeout> | undefined,
    newestText: '',

    componentDidMount() {
      actions.log('page_loaded');
      void this.refresh('');
    },
    componentWillUnmount() {
      clearTimeout(this.pause);
    },

    searchQueryChanged(text: string) {
      clearTimeout(this.pause);
      this.pause = setTimeout(() => void this.refresh(text), DEBOUNCE);
    },
    async refresh(text: string) {
      const query = text.trim();
      this.newestText = query;
      const isCurrent = beginRequest();
      try {
        const makers = await (query === '' ? loadPopularMakers() : searchMakers(query));
        if (!isCurrent()) return;
        const about = { makers_count: makers.length };
        if (query === '') actions.log('data_loaded:popular_makers', about);
        else actions.log('data_loaded:search_makers', { query, ...about });
        this.setState({ query, searchedMakers: makers, failure: null });
      } catch (error) {
        if (isCurrent()) this.setState({ query, failure: toQueryError(error).type });
      }
    },
    retry() {
      void this.refresh(this.newestText);
    },

    choose(maker: MakerRecord) {
      updateMaker(maker);
      routes.rootBack();
    },
    add() {
      dismissKeyboard();
      const props = { makerName: this.state.query, callback: updateMaker };
      routes.rootRoute(AddNewMakerPage, 'PushFromRight', props);
    },
  });
}

function SelectMakerView({ page }: { page: ReturnType<typeof makeSelectMakerPage> }) {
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

/** Chooses who makes an item, or registers a maker that nobody has named so far. */
export const SelectMakerPage = definePage('SelectMakerPage', makeSelectMakerPage, SelectMakerView);
