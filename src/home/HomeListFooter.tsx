import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { AddMissing } from '../ui/AddMissing';
import { color } from '../ui/theme';
import { offerNewPlace } from './newPlace';

/** Shows a spinner while the next page loads and, after the last place, a button to add a missing one. */
export function HomeListFooter() {
  const { home, map, actions } = nodeIndex;
  const { mode, loadingStatus, isFetching, searchPlacesEndReached, searchQuery } = useNode(home);
  if (mode !== 'main') return null;
  if (loadingStatus !== 'LOADED' || !searchPlacesEndReached) {
    const isLoadingMore = isFetching && loadingStatus === 'LOADED';
    return (
      <View style={styles.row}>{isLoadingMore && <ActivityIndicator color={color.gray500} />}</View>
    );
  }

  function createNewPlace() {
    actions.do(() => offerNewPlace(home.searchPlaceSingle), 'button_pressed:create_new_place', {
      query: searchQuery.trim(),
      location: map.state.centerCoordinate,
    });
  }
  return (
    <AddMissing question="찾는 장소가 없나요?" button="신규 장소 등록" onPress={createNewPlace} />
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', justifyContent: 'center', height: 30 },
});
