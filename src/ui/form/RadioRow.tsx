import { StyleSheet, View } from 'react-native';
import { table } from '../styles/table';
import { Text } from '../Text';
import { Touchable } from '../Touchable';
import { CheckMark } from './CheckMark';

interface Props {
  text: string;
  isChecked: boolean;
  onPress: () => void;
}

/** A row with a radio button: only one of several options can be selected. */
export const RadioRow = ({ text, isChecked, onPress }: Props) => (
  <Touchable role="radio" aria-checked={isChecked} onPress={onPress}>
    <View style={table.rowContainer}>
      <Text style={[table.plainText, styles.text]}>{text}</Text>
      <CheckMark isChecked={isChecked} />
    </View>
  </Touchable>
);

const styles = StyleSheet.create({ text: { flex: 1 } });
