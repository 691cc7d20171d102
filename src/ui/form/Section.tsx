import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { table } from '../styles/table';
import { Text } from '../Text';

interface Props {
  title?: string;
  /** In place of the title, what the whole page asks. */
  question?: string;
  /** Its rows. */
  children: ReactNode;
}

/** Rows that belong together, under what they are about. */
export const Section = ({ title = '', question, children }: Props) => (
  <View>
    <Text role="heading" style={question ? table.sectionGuidingText : table.sectionTitleText}>
      {question ?? title}
    </Text>
    <View style={[table.sectionBlock, styles.block]}>
      <View style={styles.rows}>{children}</View>
    </View>
  </View>
);

const styles = StyleSheet.create({
  block: { overflow: 'hidden' },
  // Each row ends in a line. That of the last one would double the block's own.
  rows: { marginBottom: -1 },
});
