import { StyleSheet } from 'react-native';
import { fontScale } from '../../platform/screen';
import { table } from '../styles/table';
import { Text } from '../Text';

interface Props {
  text: string;
  isMandatory?: boolean | undefined;
}

/** The label of a row. Its minimum width aligns the values of all rows. */
export const Label = ({ text, isMandatory = false }: Props) => (
  <Text style={[table.labelText, styles.label]}>
    {text}
    {isMandatory && <Text style={table.mandatory}>{'\u2005*'}</Text>}
  </Text>
);

const styles = StyleSheet.create({ label: { minWidth: 60 * fontScale() } });
