/*
 * Wraps a multiline `TextInput` in a table row. The caller's props, including `ref`, are spread
 * after the defaults and so can replace them, while `style` comes last and stays fixed.
 */
import { StyleSheet, TextInput, View } from 'react-native';
import type { TextInputProps } from 'react-native';
import type { Ref } from 'react';
import { table } from '../styles/table';
import { color, typography } from '../theme';

type Props = Omit<TextInputProps, 'style'> & { ref?: Ref<TextInput> };

/** A text area for a few sentences. It is the content of a section. */
export const TextBlock = (input: Props) => (
  <View style={table.rowContainer}>
    <TextInput
      placeholderTextColor={color.gray500}
      autoCorrect={false}
      multiline
      lineBreakStrategyIOS="hangul-word"
      textAlignVertical="top"
      underlineColorAndroid="transparent"
      {...input}
      style={styles.input}
    />
  </View>
);

/**
 * The height is fixed, so longer text scrolls inside the field.
 */
const styles = StyleSheet.create({
  input: { ...typography.body, flex: 1, height: 88, padding: 0 },
});
