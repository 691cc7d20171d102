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
  /** Something is missing before it can do its work. */
  isPale?: boolean;
  /** Its fill under a finger. */
  pressedColor?: string | undefined;
  /** Margins; the look is the button's own. */
  style?: StyleProp<ViewStyle>;
}

/** What a sheet or a list leads to, across its whole width. */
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
