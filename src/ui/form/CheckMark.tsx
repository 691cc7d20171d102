import { StyleSheet, View } from 'react-native';
import { Icon } from '../Icon';
import { table } from '../styles/table';
import { color } from '../theme';

/** The checkmark of a selectable row. */
export const CheckMark = ({ isChecked }: { isChecked: boolean }) => (
  <View style={[table.checkButton, styles.mark, isChecked && styles.checked]}>
    {isChecked && <Icon name="action/check" size={18} color={color.orange600} />}
  </View>
);

const styles = StyleSheet.create({
  // The negative margin keeps the checkmark from making its row taller.
  mark: { marginVertical: -6, marginRight: 0, borderColor: color.gray400 },
  checked: { borderColor: color.orange500 },
});
