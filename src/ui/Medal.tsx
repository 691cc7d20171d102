import { StyleSheet, View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { home } from './styles/home';
import { Text } from './Text';
import { color, typography } from './theme';

/** Gold, silver and bronze, for the first three ranks. */
export const medals = [color.onFirst, color.onSecond, color.onThird];

/** The medal for a rank. Renders nothing from the fourth rank on. */
export function Medal({ no, style }: { no: number; style?: StyleProp<ViewStyle> }) {
  const medal = medals[no - 1];
  if (medal === undefined) return null;
  return (
    <View style={[home.userMedal, style, { backgroundColor: medal }]}>
      <Text allowFontScaling={false} style={styles.no}>
        {no}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ no: { ...typography.titleTertiary, color: color.background } });
