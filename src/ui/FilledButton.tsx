import { StyleSheet, Text } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import type { IconName } from '../img/icons';
import { Icon } from './Icon';
import { buttonLarge } from './styles/buttonLarge';
import { color, size } from './theme';
import { Touchable } from './Touchable';

interface Props {
  text: string;
  icon?: IconName;
  onPress: () => void;
  /** Margins; the look is the button's own. */
  style?: StyleProp<ViewStyle>;
}

/** What a sheet or a list leads to, across its whole width. */
export function FilledButton({ text, icon, onPress, style }: Props) {
  return (
    <Touchable style={[styles.button, style]} pressedStyle={styles.pressed} onPress={() => onPress()}>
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
  pressed: { backgroundColor: color.orange400 },
  icon: { marginRight: 8 },
  text: { color: color.background },
});
