import { StyleSheet, View } from 'react-native';
import type { IconName } from '../img/icons';
import { Icon } from '../ui/Icon';
import { autoCompleteSearchItem as item } from '../ui/styles/autoCompleteSearchItem';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import { Touchable } from '../ui/Touchable';

interface Props {
  name: string;
  /** The typed text, which is highlighted in the name. */
  query: string;
  icon?: IconName;
  /** The kind of keyword, shown at the right. */
  label?: string;
  onPress: () => void;
}

/** A keyword to search for. */
export function KeywordSuggestionRow(props: Props) {
  const { name, query, icon = 'navigation/search', label = '키워드', onPress } = props;
  const typedLength = name.toLowerCase().startsWith(query.toLowerCase()) ? query.length : 0;
  return (
    <Touchable style={item.container} pressedStyle={styles.pressed} onPress={onPress}>
      <View style={item.innerContainer}>
        <Icon name={icon} size={20} color={color.gray600} style={styles.icon} />
        <Text numberOfLines={1} style={[item.name, styles.name]}>
          <Text style={styles.typed}>{name.slice(0, typedLength)}</Text>
          {name.slice(typedLength)}
        </Text>
      </View>
      <View style={item.subInfoContainer}>
        <Text style={item.type}>{label}</Text>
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
