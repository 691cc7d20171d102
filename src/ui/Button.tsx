import { StyleSheet } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { Text } from './Text';
import { color, size, typography } from './theme';
import { Touchable } from './Touchable';

type Props = {
  text: string;
  enabled?: boolean | undefined;
  onPress?: (() => void) | undefined;
  /** For size and margins. The button's own styles take precedence. */
  style?: StyleProp<ViewStyle>;
};

/** The large orange button of forms and popups. */
export function Button({ text, enabled = false, onPress, style }: Props) {
  return (
    <Touchable
      aria-disabled={!enabled}
      style={[style, styles.button, !enabled && styles.disabled]}
      pressedStyle={[styles.pressed, enabled && styles.pressedEnabled]}
      onPress={enabled ? () => onPress?.() : undefined}
    >
      <Text style={styles.text}>{text}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    padding: size.componentVerticalPadding,
    borderRadius: size.buttonBorderRadius,
    backgroundColor: color.orange500,
  },
  disabled: { backgroundColor: color.gray400 },
  pressed: { opacity: 0.6 },
  pressedEnabled: { backgroundColor: color.orange400 },
  text: { ...typography.titlePrimary, color: color.background },
});
