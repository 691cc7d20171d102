import { StyleSheet, View } from 'react-native';
import { table } from '../styles/table';
import { Switch } from '../Switch';
import { Text } from '../Text';
import { color, size } from '../theme';

interface Props {
  text: string;
  isOn: boolean;
  /** False while nobody knows yet how it stands. */
  enabled?: boolean;
  onChange: (isOn: boolean) => void;
}

/** Turns something on or off, which counts at once. */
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
