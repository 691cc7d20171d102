/*
 * Draws one answer as a radio button with a checkmark at its end. It does not know the other
 * answers: the owner has to pass `isChecked` to one row and take it from the rest when `onPress`
 * is called.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '../Icon';
import { table } from '../styles/table';
import { Text } from '../Text';
import { color } from '../theme';
import { Touchable } from '../Touchable';

interface Props {
  /** A text, or a field for one's own words. */
  children: ReactNode;
  isChecked: boolean;
  onPress: () => void;
}

/** One of several answers, of which one counts. */
export function CheckRow({ children, isChecked, onPress }: Props) {
  // A string is wrapped in `Text`, because React Native cannot render bare strings in a `View`.
  // Other children, such as a field, are placed as they are and bring their own style.
  return (
    <Touchable role="radio" aria-checked={isChecked} onPress={onPress}>
      <View style={[table.rowContainer, styles.row]}>
        <View style={styles.content}>
          {typeof children === 'string' ? (
            <Text style={table.plainText}>{children}</Text>
          ) : (
            children
          )}
        </View>
        <View style={[table.checkButton, styles.mark, isChecked && styles.checked]}>
          {isChecked && <Icon name="action/check" size={18} color={color.orange600} />}
        </View>
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { paddingVertical: 14 },
  content: { flex: 1 },
  mark: { marginRight: 0, borderColor: color.gray400 },
  checked: { borderColor: color.orange500 },
});
