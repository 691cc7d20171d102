import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { placeMainInfoBlock } from '../ui/styles/placeMainInfoBlock';
import { placeMoreInfoBlock } from '../ui/styles/placeMoreInfoBlock';
import { Text } from '../ui/Text';

interface Props {
  title: string;
  /** How much there is of it in all: "12개". */
  count?: string;
  /** Stands at the right end of the title's line. */
  control?: ReactNode;
  children?: ReactNode;
}

/** A part of a page under its title. */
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

/** Between two parts. */
export const Divider = () => <View style={placeMainInfoBlock.placePageDivider} />;

const styles = StyleSheet.create({
  block: { paddingTop: 12 }, // and the title's own
  bare: { paddingBottom: 0 },
  title: { flexDirection: 'row', alignItems: 'baseline', gap: 8 },
});
