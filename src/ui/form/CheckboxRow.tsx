/*
 * Draws an option as two nested touchables with the same action. The outer one makes the whole row
 * pressable but is hidden from screen readers as an element, so that they can reach the checkbox
 * and the `children` one by one. A touch on the checkbox is taken by the inner one alone, so it
 * toggles once, not twice.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { table } from '../styles/table';
import { Text } from '../Text';
import { color, size } from '../theme';
import { Touchable } from '../Touchable';
import { CheckMark } from './CheckMark';

interface Props {
  text: string;
  isChecked: boolean;
  /**
   * Gets no new value: the owner flips `isChecked` itself.
   */
  onPress: () => void;
  /** Details of the option, such as drop-downs. They can be pressed separately. */
  children?: ReactNode;
}

/** A row with a checkbox. A press anywhere on the row toggles it. */
export const CheckboxRow = ({ text, isChecked, onPress, children }: Props) => (
  <Touchable role="none" accessible={false} onPress={() => onPress()}>
    <View style={table.rowContainer}>
      <Touchable
        role="checkbox"
        aria-checked={isChecked}
        aria-label={text}
        hitSlop={8}
        onPress={() => onPress()}
      >
        <CheckMark isChecked={isChecked} />
      </Touchable>
      <View style={styles.content}>
        <Text style={[table.plainText, !isChecked && styles.off]}>{text}</Text>
        {children}
      </View>
    </View>
  </Touchable>
);

const styles = StyleSheet.create({
  content: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 8,
    rowGap: 20,
    marginLeft: size.componentHorizontalPadding,
  },
  off: { color: color.gray600 },
});
