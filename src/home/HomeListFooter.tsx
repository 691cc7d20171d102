import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { AddMissing } from '../ui/AddMissing';
import { color } from '../ui/theme';
import { offerNewPlace } from './newPlace';

/** Shows that more is on its way; after the last place, how to add one that is missing. */
export function HomeListFooter() {
  const { home, map, actions } = nodeIndex;
  const { mode, loadingStatus, isFetching, searchPlacesEndReached, searchQuery } = useNode(home);
  if (mode !== 'main') return null;
  if (loadingStatus !== 'LOADED' || !searchPlacesEndReached) {
    const loadsMore = isFetching && loadingStatus === 'LOADED';
    return (
      <View style={styles.row}>{loadsMore && <ActivityIndicator color={color.gray500} />}</View>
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
