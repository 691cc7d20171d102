import { StyleSheet } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import type { IconName } from '../img/icons';
import { Icon } from './Icon';
import { buttonLarge } from './styles/buttonLarge';
import { Text } from './Text';
import { color, size } from './theme';
import { Touchable } from './Touchable';

interface Props {
  text: string;
  icon?: IconName;
  onPress: () => void;
  /** Greyed out because some input is missing. The button can still be pressed. */
  isPale?: boolean;
  /** The background colour while pressed. */
  pressedColor?: string | undefined;
  /** For margins. */
  style?: StyleProp<ViewStyle>;
}

/** A full-width button for the main action of a sheet or list. */
export function FilledButton(props: Props) {
  const { text, icon, onPress, isPale = false, pressedColor = color.orange400, style } = props;
  return (
    <Touchable
      style={[styles.button, isPale && styles.pale, style]}
      pressedStyle={{ backgroundColor: pressedColor }}
      onPress={() => onPress()}
    >
      {icon && <Icon name={icon} size={20} color={color.background} style={styles.icon} />}
      <Text style={[buttonLarge.text, styles.text]} allowFontScaling={false}>
        {text}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: size.componentVerticalPadding + 3,
    borderRadius: size.buttonBorderRadius,
    backgroundColor: color.orange500,
  },
  pale: { backgroundColor: color.gray400 },
  icon: { marginRight: 8 },
  text: { color: color.background },
});
