// oxlint-disable-next-line no-restricted-imports -- all other files import this component instead
import { Pressable, StyleSheet } from 'react-native';
import type { PressableProps, StyleProp, ViewStyle } from 'react-native';
import { pressDelay } from '../platform/pressDelay';
import { voiceOverRole } from '../platform/screenReader';
import { usePress } from './usePress';

type Props = Omit<PressableProps, 'style'> & {
  style?: StyleProp<ViewStyle>;
  /** Applied while pressed. By default the content is dimmed. */
  pressedStyle?: StyleProp<ViewStyle>;
  /**
   * The second of two quick taps counts only on the same button. Buttons with the same `series` are treated
   * as one, for example in rows that users remove one after the other. Not for actions that cannot be undone.
   */
  series?: string;
};

/**
 * The base of all pressable components. Its default role is `button`, and screen readers
 * read its text; if it shows only an icon, it needs an `aria-label`.
 *
 * If it turns into a different button, change its `key` or `series` too. Otherwise the
 * second of two quick taps would press the new button before the user has seen it.
 */
export function Touchable(props: Props) {
  const { style, pressedStyle = styles.dimmed, series, onPress, disabled, ...rest } = props;
  const handlePress = usePress(disabled ? undefined : onPress, series);
  return (
    <Pressable
      role="button"
      focusable={rest.accessible !== false} // otherwise TalkBack would still stop at it
      {...(rest.role === 'none' && { tabIndex: -1 })} // otherwise Tab would stop at the row around a field
      {...pressDelay}
      {...rest}
      {...voiceOverRole(rest)}
      // Without `disabled`, with which a phone would press the row around the button instead.
      // The selected tab does nothing either, but screen readers must not call it unavailable.
      {...(disabled && {
        'aria-disabled': !rest['aria-selected'],
        accessibilityDisabled: !rest['aria-selected'], // the same in browsers
        onLongPress: undefined,
      })}
      onPress={handlePress}
      // By default VoiceOver taps the centre of the button, and would press whatever covers it there.
      onAccessibilityTap={handlePress as () => void}
      style={({ pressed }) => [style, pressed && !disabled && pressedStyle]}
    />
  );
}

const styles = StyleSheet.create({ dimmed: { opacity: 0.6 } });
