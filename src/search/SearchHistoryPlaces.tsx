import { useEffect, useState } from 'react';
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
import { ActivityIndicatorLarge } from '../ui/ActivityIndicatorLarge';
import { FilledButton } from '../ui/FilledButton';
import { fixFontWeight } from '../ui/fixFontWeight';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import type { MapPlaceRecord } from '../util/records';
import { KeyboardScrollView } from './KeyboardScrollView';
import { NearbyZones } from './NearbyZones';
import { SearchHistoryRow } from './SearchHistoryRow';

interface Recent {
  queries: { eid: string; text: string }[];
  places: MapPlaceRecord[];
}

/** What the search offers before the first letter: neighbourhoods around, and what was looked for lately. */
export function SearchHistoryPlaces() {
  const { actions, home, map } = nodeIndex;
  const [recent, setRecent] = useState<Recent | null>(null);
  const refresh = () => void readRecent().then(setRecent);
  useEffect(() => {
    nodeIndex.actions.log('component_loaded:search_history_places');
    void readRecent().then(setRecent);
  }, []);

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
      <KeyboardScrollView style={styles.history}>
        <Text role="heading" style={styles.heading}>
          최근 검색어
        </Text>
        {recent === null && <ActivityIndicatorLarge color={color.orange500} />}
        {recent?.queries.map(query => (
          <SearchHistoryRow
            key={`query ${query.eid}`}
            icon="navigation/search"
            text={query.text}
            onPress={() => home.searchRegionsAndPlaces(query.text)}
            onDelete={() => {
              removeRecentlyUsedPlaceQuery(query);
              refresh();
            }}
          />
        ))}
        {recent?.places.map(place => (
          <SearchHistoryRow
            key={place.eid}
            icon="attribute/place_stroke"
            text={`${place.name} ${place.branch}`.trim()}
            onPress={() => {
              home.selectPlace(place);
              saveRecentlyUsedPlace(place);
            }}
            onDelete={() => {
              removeRecentlyUsedPlace(place);
              refresh();
            }}
          />
        ))}
        {recent?.queries.length === 0 && recent.places.length === 0 && (
          <Text style={styles.nothing}>검색 기록이 없습니다.</Text>
        )}
        <FilledButton
          icon="action/plus"
          text="신규 장소 등록"
          style={styles.newPlace}
          onPress={createNewPlace}
        />
      </KeyboardScrollView>
    </View>
  );
}

/** A list that cannot be read is an empty one. */
async function readRecent(): Promise<Recent> {
  const [queries, places] = await Promise.all([
    getRecentlyUsedPlaceQueries().catch(() => []),
    getRecentlyUsedPlaces().catch(() => []),
  ]);
  // They may have been pinned and rated anew since.
  return { queries, places: places.map(place => ({ ...place, userPin: null, userRating: null })) };
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  history: { flex: 1, backgroundColor: color.gray150 },
  heading: {
    ...typography.body,
    ...fixFontWeight('700'),
    paddingTop: 16,
    paddingBottom: 12,
    paddingHorizontal: size.pageHorizontalPadding,
    color: color.gray800,
    backgroundColor: color.background,
  },
  nothing: {
    ...typography.body,
    paddingVertical: 32,
    color: color.gray700,
    textAlign: 'center',
    backgroundColor: color.background,
  },
  newPlace: { margin: size.pageHorizontalPadding },
});
