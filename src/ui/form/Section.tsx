import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { table } from '../styles/table';
import { Text } from '../Text';

interface Props {
  title?: string;
  isMandatory?: boolean;
  /** The question of the whole page, instead of a title. */
  question?: string;
  /** The rows. */
  children: ReactNode;
}

/** A group of rows with a title. */
export const Section = ({ title = '', isMandatory, question, children }: Props) => (
  <View>
    <Text
      role="heading"
      aria-hidden={(question ?? title) === ''} // only spacing, at which screen readers would stop
      style={question ? table.sectionGuidingText : table.sectionTitleText}
    >
      {question ?? title}
      {isMandatory && <Text style={table.mandatory}>{'\u2005*'}</Text>}
    </Text>
    <Rows>{children}</Rows>
  </View>
);

/** A group of rows without a title, such as those above a map. */
export const Rows = ({ children }: { children: ReactNode }) => (
  <View style={[table.sectionBlock, styles.block]}>
    <View style={styles.rows}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  block: { overflow: 'hidden' },
  // Each row has a bottom border. That of the last row would double the border of the block.
  rows: { marginBottom: -1 },
});
