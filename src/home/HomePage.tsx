import { StyleSheet, View } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { AutocompletePlaces } from '../search/AutocompletePlaces';
import { SearchHistoryPlaces } from '../search/SearchHistoryPlaces';
import { Layer } from '../ui/Layer';
import { headerHeight } from '../ui/measures';
import { color } from '../ui/theme';
import { MapAndSheetView } from './MapAndSheetView';
import { HomeSearchBar } from './HomeSearchBar';

const makeHomePage = () =>
  createNode({
    state: { isFocused: true },

    componentDidMount() {
      const { home, login } = nodeIndex;
      // The app starts with the list that was shown last, but without a login there are no pinned places.
      if (!login.state.user && home.state.mode === 'pinned_places') home.showMainList();
    },

    componentDidFocus() {
      this.setState({ isFocused: true });
    },
    componentDidUnfocus() {
      this.setState({ isFocused: false });
    },
  });

/** The home tab's page: the search bar, the map, and a sheet with the places around the user. */
function HomeView({ page }: { page: ReturnType<typeof makeHomePage> }) {
  const isFocused = useNode(page, state => state.isFocused);
  const isSearching = useNode(nodeIndex.home, ({ mode }) => mode === 'search_autocomplete');
  return (
    <View style={styles.page}>
      <Layer style={StyleSheet.absoluteFill} isCovered={isSearching}>
        <MapAndSheetView isFocused={isFocused} />
      </Layer>
      {isSearching && <SearchSuggestions />}
      <HomeSearchBar />
    </View>
  );
}

/** Covers the map and the sheet while the user types a search. */
function SearchSuggestions() {
  const text = useNode(nodeIndex.home, ({ searchQuery }) => searchQuery);
  return (
    <View style={styles.suggestions}>
      {text === '' ? <SearchHistoryPlaces /> : <AutocompletePlaces query={text.trim()} />}
    </View>
  );
}

export const HomePage = definePage('HomePage', makeHomePage, HomeView);

const styles = StyleSheet.create({
  page: { flex: 1 },
  suggestions: {
    ...StyleSheet.absoluteFill,
    top: headerHeight,
    backgroundColor: color.background,
  },
});
