import { useImperativeHandle, useRef } from 'react';
import type { ReactNode, Ref } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import type { TextInputProps } from 'react-native';
import type { IconName } from '../../img/icons';
import { openKeyboard } from '../../platform/keyboard';
import { os } from '../../platform/os';
import { limited } from '../../util/characters';
import { Icon } from '../Icon';
import { table } from '../styles/table';
import { Text } from '../Text';
import { color, typography } from '../theme';
import { Touchable } from '../Touchable';
import { CheckMark } from './CheckMark';
import { Label } from './Label';

type Props = Omit<TextInputProps, 'style'> & {
  /** The text before the field. Without it screen readers read the placeholder. */
  label?: string;
  isMandatory?: boolean;
  icon?: IconName;
  /** Adds a checkmark, for a free text among other options. */
  isChecked?: boolean;
  /** The text after the field. */
  unit?: string;
  /** The element at the end of the row, such as an `InputStatusIcon`. */
  mark?: ReactNode;
  ref?: Ref<TextInput>;
};

/** A row with a text field, which is taller if `multiline`. A press anywhere on the row opens the keyboard. */
export function FieldRow(props: Props) {
  const { label, isMandatory, icon, isChecked, unit, mark, ref, ...rest } = props;
  const { maxLength, onChangeText, ...input } = rest;
  const field = useRef<TextInput>(null);
  useImperativeHandle(ref, () => field.current!, []);
  return (
    <Touchable
      role="none"
      accessible={false}
      pressedStyle={null}
      onPress={() => openKeyboard(field.current)}
    >
      <View style={[table.rowContainer, input.multiline && styles.linesRow]}>
        {label !== undefined && <Label text={label} isMandatory={isMandatory} />}
        {icon && <Icon name={icon} size={20} color={color.gray500} style={styles.icon} />}
        <TextInput
          ref={field}
          aria-label={label ?? input.placeholder}
          placeholderTextColor={color.gray500}
          autoCapitalize="words"
          autoCorrect={false}
          clearButtonMode="while-editing"
          underlineColorAndroid="transparent"
          {...input}
          // Not on iOS: at the limit, users could neither complete a Korean syllable nor shorten a
          // text that is already too long.
          maxLength={os === 'ios' ? undefined : maxLength}
          onChangeText={text => onChangeText?.(limited(text, input.value ?? '', maxLength))}
          style={[styles.input, input.multiline && styles.lines]}
        />
        {unit !== undefined && <Text style={[table.plainText, styles.unit]}>{unit}</Text>}
        {isChecked !== undefined && <CheckMark isChecked={isChecked} />}
        {mark}
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  icon: { marginRight: 8 },
  input: { ...typography.body, flex: 1, minHeight: 21, padding: 0 },
  linesRow: { alignItems: 'flex-start' },
  lines: { height: 80, textAlignVertical: 'top' },
  unit: { marginLeft: 8 },
});
