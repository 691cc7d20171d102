/*
 * Draws the top block of an item page and measures part of it: the height of the name container
 * goes into `page.nameHeight` on each layout, so it follows a name that wraps onto more lines.
 */
import { StyleSheet, View } from 'react-native';
import { useNode } from '../core/useNode';
import { knownSubject } from '../subject/makeSubjectPage';
import { ScoreLine } from '../subject/ScoreLine';
import { itemMainInfoBlock } from '../ui/styles/itemMainInfoBlock';
import { Text } from '../ui/Text';
import { size } from '../ui/theme';
import type { ItemPageNode } from './makeItemPage';

/** The name, type and score of an item. */
export function ItemHeadline({ page }: { page: ItemPageNode }) {
  const item = useNode(page, knownSubject);
  if (!item) return null;
  const { name, type, maker, ratingScore, ratingsCount } = item;
  // Drops an empty type or a missing maker so that no separator is left dangling: '과자' and '새벽제분'
  // give '과자 · 새벽제분', the type alone gives '과자', and neither gives '', which hides the line.
  const kind = [type, maker?.name].filter(Boolean).join(' · ');
  return (
    <View style={itemMainInfoBlock.shopInfoContainer}>
      <View
        style={itemMainInfoBlock.itemNamesContainer}
        onLayout={event => page.nameHeight.set(event.nativeEvent.layout.height)}
      >
        <Text role="heading" style={itemMainInfoBlock.itemName}>
          {name}
          {item.nameUpdateReported && (
            <Text style={itemMainInfoBlock.nameOnConfirm}>{' (이름\u00A0확인중)'}</Text>
          )}
        </Text>
      </View>
      {kind !== '' && <Text style={itemMainInfoBlock.subtype}>{kind}</Text>}
      <View style={styles.score}>
        <ScoreLine score={ratingScore} count={ratingsCount} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  score: { paddingVertical: size.componentVerticalPadding },
});
