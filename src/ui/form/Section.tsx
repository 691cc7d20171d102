import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { table } from '../styles/table';
import { Text } from '../Text';

interface Props {
  title?: string;
  isMandatory?: boolean;
  /** In place of the title, what the whole page asks. */
  question?: string;
  /** Its rows. */
  children: ReactNode;
}

/** Rows that belong together, under what they are about. */
export const Section = ({ title = '', isMandatory, question, children }: Props) => (
  <View>
    <Text
      role="heading"
      aria-hidden={(question ?? title) === ''} // only room, at which screen readers would stop
      style={question ? table.sectionGuidingText : table.sectionTitleText}
    >
      {question ?? title}
      {isMandatory && <Text style={table.mandatory}>{'\u2005*'}</Text>}
    </Text>
    <Rows>{children}</Rows>
  </View>
);

/** Rows that need no title, as above a map. */
export const Rows = ({ children }: { children: ReactNode }) => (
  <View style={[table.sectionBlock, styles.block]}>
    <View style={styles.rows}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  block: { overflow: 'hidden' },
  // Each row ends in a line. That of the last one would double the block's own.
  rows: { marginBottom: -1 },
});
