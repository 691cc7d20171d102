// oxlint-disable-next-line no-restricted-imports -- this is where all others get it from
import { Pressable, StyleSheet } from 'react-native';
import type { PressableProps, StyleProp, ViewStyle } from 'react-native';
import { pressDelay } from '../platform/pressDelay';
import { voiceOverRole } from '../platform/screenReader';
import { usePress } from './usePress';

type Props = Omit<PressableProps, 'style'> & {
  style?: StyleProp<ViewStyle>;
  /** What changes under the finger, such as the fill; without it the content grows paler. */
  pressedStyle?: StyleProp<ViewStyle>;
  /**
   * Of two quick taps the second one counts only on the same button. Buttons with the same `series` are the same
   * in this: for rows that people take out of a list one after the other. Not for what cannot be taken back.
   */
  series?: string;
};

/**
 * Everything that can be pressed. Screen readers call it a button and read its texts; one that shows only an icon
 * needs an `aria-label`. One that turns into another button needs a new `key` or `series` with it, or the second
 * of two quick taps would press what nobody has seen yet.
 */
export function Touchable(props: Props) {
  const { style, pressedStyle = styles.paler, series, onPress, disabled, ...rest } = props;
  const press = usePress(onPress, series);
  // The tab that shows leads nowhere, but is not out of order, as screen readers would say.
  const isChosen = disabled === true && rest['aria-selected'] === true;
  return (
    <Pressable
      role="button"
      focusable={rest.accessible !== false} // or TalkBack would stop there all the same
      {...pressDelay}
      {...rest}
      {...voiceOverRole(rest)}
      disabled={isChosen ? undefined : disabled}
      onPress={isChosen ? undefined : press}
      // By itself VoiceOver taps on the button's middle, and so presses what lies over it there.
      onAccessibilityTap={disabled === true ? undefined : (press as () => void)}
      style={({ pressed }) => [style, pressed && !isChosen && pressedStyle]}
    />
  );
}

const styles = StyleSheet.create({ paler: { opacity: 0.6 } });
