/*
 * Lays out an icon beside arbitrary content, as one row of a list of facts.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { IconName } from '../img/icons';
import { Icon } from '../ui/Icon';
import { placeMainInfoBlock } from '../ui/styles/placeMainInfoBlock';

interface Props {
  icon: IconName;
  children: ReactNode;
}

/** A line of information about a place, with an icon. */
export function Fact({ icon, children }: Props) {
  return (
    <View style={styles.row}>
      <Icon name={icon} style={[placeMainInfoBlock.metaIcon, styles.icon]} />
      <View style={styles.content}>{children}</View>
    </View>
  );
}

/**
 * The content takes the width that the icon leaves, so long text wraps beside the icon and not
 * below it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingVertical: 6 },
  icon: { marginTop: 3, marginRight: 8 },
  content: { flex: 1 },
});
