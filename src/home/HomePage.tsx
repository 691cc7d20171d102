import { StyleSheet, View } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { headerHeight } from '../ui/measures';
import { color } from '../ui/theme';
import type { PlaceRecord } from '../util/records';
import { MapAndSheetView } from './MapAndSheetView';
import { SearchBar } from './SearchBar';
import { AutocompletePlaces, SearchHistoryPlaces } from './standIns';

const makeHomePage = () =>
  createNode({
    state: { isFocused: true },

    componentDidMount() {
      const { home, login } = nodeIndex;
      // The phone remembers the list of whoever used it last.
      if (!login.state.user && home.state.mode === 'pinned_places') home.showMainList();
    },

    componentDidFocus() {
      this.setState({ isFocused: true });
    },
    componentDidUnfocus() {
      this.setState({ isFocused: false });
    },
  });

/** The first page that people see: what there is to eat around them. */
function HomeView({ page }: { page: ReturnType<typeof makeHomePage> }) {
  const { isFocused } = useNode(page);
  const isSearching = useNode(nodeIndex.home, ({ mode }) => mode === 'search_autocomplete');
  return (
    <View style={styles.page}>
      <MapAndSheetView isFocused={isFocused} />
      {isSearching && <SearchSuggestions />}
      <SearchBar />
    </View>
  );
}

/** Covers map and sheet while somebody types. */
function SearchSuggestions() {
  const { home } = nodeIndex;
  const text = useNode(home, ({ searchQuery }) => searchQuery);

  function selectPinnedPlace(place: PlaceRecord) {
    home.showPinnedPlaces();
    home.mapAndSheetRef.current?.openSheet();
    home.mapAndSheetRef.current?.selectPinnedPlaceOnMap(place);
  }
  const choices = {
    searchPlaces: home.searchRegionsAndPlaces,
    selectPinnedPlace,
    selectPlaceSingle: home.searchPlaceSingle,
  };
  return (
    <View style={styles.suggestions}>
      {text === '' ? (
        <SearchHistoryPlaces {...choices} />
      ) : (
        <AutocompletePlaces {...choices} query={text.trim()} />
      )}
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
