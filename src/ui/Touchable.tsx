// oxlint-disable-next-line no-restricted-imports -- this is where all others get it from
import { Pressable, StyleSheet } from 'react-native';
import type { PressableProps, StyleProp, ViewStyle } from 'react-native';
import { pressLook } from '../platform/pressLook';
import { usePress } from './usePress';

type Props = Omit<PressableProps, 'style'> & {
  style?: StyleProp<ViewStyle>;
  /** What changes under the finger, such as the fill; without it the content grows paler. */
  pressedStyle?: StyleProp<ViewStyle>;
  /**
   * The button's name for hasty thumbs. With one name, buttons that come up under the thumb one after the
   * other, as when rows are taken out of a list, take each of its quick taps: not for what anybody would miss.
   */
  series?: string;
};

/**
 * Everything that can be pressed. Screen readers call it a button and read its texts; one that shows
 * only an icon needs an `aria-label`, and one that turns into another button a new `key` or `series`: hasty
 * thumbs press nothing that they have not seen.
 */
export function Touchable({ style, pressedStyle = styles.paler, series, onPress, ...rest }: Props) {
  return (
    <Pressable
      role="button"
      {...pressLook}
      {...rest}
      onPress={usePress(onPress, series)}
      style={({ pressed }) => [style, pressed && pressedStyle]}
    />
  );
}

const styles = StyleSheet.create({ paler: { opacity: 0.6 } });
