import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { Icon } from '../ui/Icon';
import { autoCompleteSearchItem as item } from '../ui/styles/autoCompleteSearchItem';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import { Touchable } from '../ui/Touchable';

/** A word to search for. */
export function KeywordSuggestionRow({ name, query }: { name: string; query: string }) {
  const { actions, home } = nodeIndex;
  const typed = name.toLowerCase().startsWith(query.toLowerCase()) ? query.length : 0;
  const press = () =>
    actions.do(() => home.searchRegionsAndPlaces(name), 'place_keyword_row:place_keyword_pressed', {
      keyword: name,
      query,
    });
  return (
    <Touchable style={item.container} pressedStyle={styles.pressed} onPress={press}>
      <View style={item.innerContainer}>
        <Icon name="navigation/search" size={20} color={color.gray600} style={styles.icon} />
        <Text numberOfLines={1} style={[item.name, styles.name]}>
          <Text style={styles.typed}>{name.slice(0, typed)}</Text>
          {name.slice(typed)}
        </Text>
      </View>
      <View style={item.subInfoContainer}>
        <Text style={item.type}>키워드</Text>
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  pressed: { backgroundColor: color.gray200 },
  icon: { marginRight: 12 },
  name: { flex: 1, marginRight: 8 },
  typed: { color: color.orange500 },
});
