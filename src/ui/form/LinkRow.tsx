import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { IconName } from '../../img/icons';
import { Icon } from '../Icon';
import { table } from '../styles/table';
import { Text } from '../Text';
import { color } from '../theme';
import { Touchable } from '../Touchable';
import { Label } from './Label';

interface Props {
  label?: string;
  isMandatory?: boolean;
  icon?: IconName | undefined;
  /** The current value, or the name of the page that the row opens. */
  text: ReactNode;
  /** Nothing has been selected: `text` is only a placeholder. */
  isEmpty?: boolean;
  /** Shows a long text completely instead of one line. */
  isWhole?: boolean;
  /** `text` is a summary of the page that the row opens. It is complete and right-aligned. */
  isSummary?: boolean;
  /** The icon at the end, which shows what a press does. Null for a row that is itself an option. */
  sign?: IconName | null;
  onPress: () => void;
}

/** A pressable row. Most of them open the page where their value is selected. */
export function LinkRow(props: Props) {
  const { label, isMandatory, icon, text, isEmpty = false, isWhole = false, onPress } = props;
  const { isSummary = false, sign = 'navigation/more_right' } = props;
  return (
    <Touchable onPress={onPress}>
      <View style={table.rowContainer}>
        {label !== undefined && <Label text={label} isMandatory={isMandatory} />}
        {icon && <Icon name={icon} size={20} color={color.gray600} style={styles.icon} />}
        <Text
          numberOfLines={isWhole || isSummary ? 0 : 1} // 0: no limit
          style={[
            table.plainText,
            styles.text,
            isSummary && styles.summary,
            isEmpty && styles.empty,
          ]}
        >
          {text}
        </Text>
        {sign && <Icon name={sign} size={20} color={color.gray500} />}
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  icon: { marginRight: 8 },
  text: { flex: 1 },
  summary: { textAlign: 'right' },
  empty: { color: color.gray500 },
});
