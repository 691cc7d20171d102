import { StyleSheet, View } from 'react-native';
import { table } from '../styles/table';
import { Switch } from '../Switch';
import { Text } from '../Text';
import { color, size } from '../theme';

interface Props {
  text: string;
  isOn: boolean;
  /** False until the current value is known. */
  enabled?: boolean;
  onChange: (isOn: boolean) => void;
}

/** A row with a switch, whose change takes effect immediately. */
export const SwitchRow = ({ text, isOn, enabled = true, onChange }: Props) => (
  <View style={[table.rowContainer, styles.row]}>
    <Text aria-hidden style={[table.plainText, styles.text, !enabled && styles.unknown]}>
      {text}
    </Text>
    <Switch aria-label={text} isOn={isOn} enabled={enabled} onChange={onChange} />
  </View>
);

const styles = StyleSheet.create({
  row: { paddingVertical: size.cardVerticalPadding - 8 }, // as high as rows without a switch
  text: { flex: 1 },
  unknown: { color: color.gray500 },
});
