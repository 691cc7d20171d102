/*
 * Fills the shared history list with two kinds of entries, stored query texts and stored places,
 * and puts a button for adding a place below them. SearchHistory gets readRecent to load the data
 * and entries to turn it into rows; the parameter type of entries is derived from the result of
 * readRecent, so the two change together. Selecting a place and searching again both go through
 * the home node.
 */
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import {
  getRecentlyUsedPlaceQueries,
  getRecentlyUsedPlaces,
  removeRecentlyUsedPlace,
  removeRecentlyUsedPlaceQuery,
  saveRecentlyUsedPlace,
} from '../core/recentlyUsed';
import { offerNewPlace } from '../home/newPlace';
import { FilledButton } from '../ui/FilledButton';
import { size } from '../ui/theme';
import { NearbyZones } from './NearbyZones';
import { orEmpty, queryEntries, SearchHistory } from './SearchHistory';
import type { HistoryEntry } from './SearchHistory';

/** Shown in an empty search: nearby neighbourhoods, recent searches, and a button to add a new place. */
export function SearchHistoryPlaces() {
  const { actions, home, map } = nodeIndex;
  // Reads the map's centre at the press and not at render, so the new place starts from where the
  // map is at that moment.
  function createNewPlace() {
    const { centerCoordinate } = map.state;
    actions.do(() => offerNewPlace(home.selectPlace), 'button_pressed:create_new_place', {
      query: '',
      location: centerCoordinate,
    });
  }
  return (
    <View style={styles.page}>
      <NearbyZones />
      <SearchHistory
        name="places"
        heading="최근 검색어"
        read={readRecent}
        entries={entries}
        footer={
          <FilledButton
            icon="action/plus"
            text="신규 장소 등록"
            style={styles.newPlace}
            onPress={createNewPlace}
          />
        }
      />
    </View>
  );
}

async function readRecent() {
  // The two reads run side by side, as neither needs the other's result.
  const [queries, places] = await Promise.all([
    orEmpty(getRecentlyUsedPlaceQueries()),
    orEmpty(getRecentlyUsedPlaces()),
  ]);
  // The stored pins and ratings may be outdated.
  return { queries, places: places.map(place => ({ ...place, userPin: null, userRating: null })) };
}

/**
 * Queries come first, then places. The trim removes the space that is left at the end when a place
 * has an empty branch.
 */
const entries = ({ queries, places }: Awaited<ReturnType<typeof readRecent>>): HistoryEntry[] => [
  ...queryEntries(queries, nodeIndex.home.searchRegionsAndPlaces, removeRecentlyUsedPlaceQuery),
  ...places.map(place => ({
    key: place.eid,
    icon: 'attribute/place_stroke' as const,
    text: `${place.name} ${place.branch}`.trim(),
    // Saves the place again with the pin and rating already cleared by readRecent.
    open() {
      nodeIndex.home.selectPlace(place);
      saveRecentlyUsedPlace(place);
    },
    remove: () => removeRecentlyUsedPlace(place),
  })),
];

const styles = StyleSheet.create({
  page: { flex: 1 },
  newPlace: { margin: size.pageHorizontalPadding },
});
