import { createNode } from '../core/createNode';
import { nodeIndex } from '../core/nodeIndex';
import { saveRecentlyUsedItemQuery, saveRecentlyUsedPostQuery } from '../core/recentlyUsed';
import { dismissKeyboard } from '../platform/keyboard';
import { os } from '../platform/os';

export type SearchMode = 'user' | 'post' | 'item';

interface State {
  mode: SearchMode;
  /** The text as it was typed. */
  searchQuery: string;
  /** True after a search, until the search field gets the focus again. */
  showSearchResult: boolean;
}

/** What is shown below the search field. For users there are only suggestions, no results. */
export function contentOf({ mode, searchQuery, showSearchResult }: State) {
  const query = searchQuery.trim();
  const hasResults = showSearchResult && mode !== 'user';
  return { query, step: query === '' ? 'history' : hasResults ? 'results' : 'suggestions' };
}

export function makeTimelineSearchPage() {
  const state: State = { mode: 'user', searchQuery: '', showSearchResult: false };
  return createNode({
    state,

    componentWillUnmount() {
      nodeIndex.routes.restoreTabbarOnAndroid();
    },

    fieldFocused() {
      if (os === 'android') nodeIndex.routes.hideTabbarOnAndroid();
      this.setState({ showSearchResult: false });
    },
    type(searchQuery: string) {
      this.setState({ searchQuery });
    },
    select(mode: SearchMode) {
      this.setState({ mode });
    },

    submit() {
      const { query } = contentOf(this.state);
      if (query === '') return;
      dismissKeyboard();
      if (this.state.mode === 'post') this.searchPosts(query);
      if (this.state.mode === 'item') this.searchItems(query);
    },
    searchPosts(text: string) {
      this.showResults(text);
      saveRecentlyUsedPostQuery({ eid: text, text });
    },
    searchItems(text: string) {
      this.showResults(text);
      saveRecentlyUsedItemQuery({ eid: text, text });
    },
    showResults(searchQuery: string) {
      dismissKeyboard();
      this.setState({ searchQuery, showSearchResult: true });
    },
  });
}
