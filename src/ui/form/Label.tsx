import { StyleSheet } from 'react-native';
import { fontScale } from '../../platform/screen';
import { table } from '../styles/table';
import { Text } from '../Text';

interface Props {
  text: string;
  isMandatory?: boolean | undefined;
}

/** Names what stands beside it in a row. What they name begins at one line. */
export const Label = ({ text, isMandatory = false }: Props) => (
  <Text style={[table.labelText, styles.label]}>
    {text}
    {isMandatory && <Text style={table.mandatory}>{'\u2005*'}</Text>}
  </Text>
);

const styles = StyleSheet.create({ label: { minWidth: 60 * fontScale() } });
