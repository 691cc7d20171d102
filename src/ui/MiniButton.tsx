import { StyleSheet, View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { Text } from './Text';
import { color, typography } from './theme';
import { Touchable } from './Touchable';

type Props = {
  title: string;
  active?: boolean | undefined;
  onPress?: (() => void) | undefined;
  style?: StyleProp<ViewStyle>;
};

/** A small, pill-shaped submit button. It can be pressed only while `active`. */
export function MiniButton({ title, active, onPress, style }: Props) {
  const label = (
    <Text style={styles.title} allowFontScaling={false}>
      {title}
    </Text>
  );
  if (!active) {
    return (
      <View accessible role="button" aria-disabled style={[style, styles.pill, styles.inactive]}>
        {label}
      </View>
    );
  }
  return (
    <Touchable
      style={[style, styles.pill]}
      pressedStyle={styles.pressed}
      hitSlop={8}
      onPress={() => onPress?.()}
    >
      {label}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  pill: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderRadius: 24,
    backgroundColor: color.orange500,
  },
  pressed: { backgroundColor: color.orange600 },
  inactive: { backgroundColor: color.orange300 },
  title: { ...typography.titleSecondary, color: color.background, textAlign: 'center' },
});
