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
  /** What was chosen so far, or where the row leads. */
  text: ReactNode;
  /** Nothing was chosen: the text only says so. */
  isEmpty?: boolean;
  /** The text may be long, and all of it matters. */
  isWhole?: boolean;
  /** The text sums up what lies behind the row, and stands at its end. */
  isSummary?: boolean;
  /** Shows where a press leads; null for a row that is itself what one chooses. */
  sign?: IconName | null;
  onPress: () => void;
}

/** A row to press, most often one that leads to where its content is chosen. */
export function LinkRow(props: Props) {
  const { label, isMandatory, icon, text, isEmpty = false, isWhole = false, onPress } = props;
  const { isSummary = false, sign = 'navigation/more_right' } = props;
  return (
    <Touchable onPress={onPress}>
      <View style={table.rowContainer}>
        {label !== undefined && <Label text={label} isMandatory={isMandatory} />}
        {icon && <Icon name={icon} size={20} color={color.gray600} style={styles.icon} />}
        <Text
          numberOfLines={isWhole || isSummary ? 0 : 1} // 0: as many as it needs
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
