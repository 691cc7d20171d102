import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { Icon } from '../ui/Icon';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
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
    <View style={styles.newPlace}>
      <Text style={styles.question}>찾는 장소가 없나요?</Text>
      <Touchable style={styles.button} pressedStyle={styles.pressed} onPress={createNewPlace}>
        <Icon name="action/plus" size={20} color={color.orange500} />
        <Text allowFontScaling={false} style={styles.buttonText}>
          신규 장소 등록
        </Text>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', justifyContent: 'center', height: 30 },
  newPlace: { alignItems: 'center', paddingTop: 24, paddingBottom: 40, gap: 12 },
  question: { ...typography.bodySecondary, color: color.gray700 },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderRadius: size.buttonBorderRadius,
    borderWidth: 1,
    borderColor: color.orange500,
  },
  pressed: { backgroundColor: color.orange100 },
  buttonText: { ...typography.titleSecondary, color: color.orange500 },
});
