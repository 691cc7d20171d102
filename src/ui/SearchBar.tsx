/*
 * Draws a rounded bar with a leading icon or back button and a text input that takes the remaining
 * width. The component keeps no text itself: value and change handlers pass straight through to
 * the input, so the caller owns the query.
 */
import type { Ref } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import type { TextInputProps } from 'react-native';
import { Icon } from './Icon';
import { color, size, typography } from './theme';
import { Touchable } from './Touchable';

type Props = {
  /**
   * Points at the inner TextInput, so a caller can focus or blur it.
   */
  ref?: Ref<TextInput>;
  /**
   * Also serves as the input's accessible label, so leaving it out leaves the field without a
   * spoken name.
   */
  placeHolder?: string;
  /** Shows a back button instead of the magnifying glass. */
  backMode?: boolean;
  /**
   * Used only in backMode; if it is missing there, the button still shows but a press does
   * nothing.
   */
  onPressClose?: () => void;
} & Pick<
  TextInputProps,
  'value' | 'onFocus' | 'onBlur' | 'onChangeText' | 'onSubmitEditing' | 'autoFocus' | 'blurOnSubmit'
>;

/** The search field at the top of a page. */
export function SearchBar({ ref, placeHolder = '', backMode, onPressClose, ...input }: Props) {
  // The caller's input props are spread first, so the fixed ones after them win. A prop added to
  // the Pick list that is also set below would have no effect.
  return (
    <View style={styles.bar}>
      {backMode ? (
        <Touchable
          aria-label="뒤로"
          style={styles.back}
          pressedStyle={styles.pressed}
          hitSlop={8}
          onPress={() => onPressClose?.()}
        >
          <Icon name="navigation/back" size={24} color={color.gray500} />
        </Touchable>
      ) : (
        <Icon name="navigation/search" size={24} color={color.gray500} style={styles.search} />
      )}
      <TextInput
        {...input}
        ref={ref}
        role="searchbox"
        aria-label={placeHolder}
        placeholder={placeHolder}
        placeholderTextColor={color.gray700}
        returnKeyType="search"
        enablesReturnKeyAutomatically
        autoCapitalize="none"
        autoCorrect={false}
        clearButtonMode="always"
        underlineColorAndroid="transparent"
        style={styles.input}
      />
    </View>
  );
}

/**
 * The bar, back button and input share a height of 40, so a change to one needs the others changed
 * too.
 */
const styles = StyleSheet.create({
  bar: {
    flexGrow: 1,
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    height: 40,
    paddingHorizontal: 8,
    borderRadius: size.buttonBorderRadius,
    backgroundColor: color.gray200,
  },
  back: { left: -2, justifyContent: 'center', height: 40, marginRight: 6 },
  pressed: { backgroundColor: color.gray200 },
  search: { marginRight: 6 },
  input: { ...typography.body, flex: 1, height: 40, padding: 0 },
});
