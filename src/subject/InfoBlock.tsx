import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { placeMainInfoBlock } from '../ui/styles/placeMainInfoBlock';
import { placeMoreInfoBlock } from '../ui/styles/placeMoreInfoBlock';
import { Text } from '../ui/Text';

interface Props {
  title: string;
  /** The total number, such as "12개". */
  count?: string;
  /** Shown at the right end of the title. */
  control?: ReactNode;
  children?: ReactNode;
}

/** A section of a page, with a title. */
export function InfoBlock({ title, count, control, children }: Props) {
  return (
    <View
      style={[
        placeMoreInfoBlock.outerContainer,
        styles.block,
        (children ?? null) === null && styles.bare,
      ]}
    >
      <View style={placeMoreInfoBlock.titleContainer}>
        <View style={styles.title}>
          <Text role="heading" style={placeMoreInfoBlock.moreInfoTitle}>
            {title}
          </Text>
          {count !== undefined && <Text style={placeMoreInfoBlock.countText}>{count}</Text>}
        </View>
        {control}
      </View>
      {children}
    </View>
  );
}

/** The line between two sections. */
export const Divider = () => <View style={placeMainInfoBlock.placePageDivider} />;

const styles = StyleSheet.create({
  block: { paddingTop: 12 }, // in addition to the title's own padding
  bare: { paddingBottom: 0 },
  title: { flexDirection: 'row', alignItems: 'baseline', gap: 8 },
});
