import { StyleSheet, View } from 'react-native';
import { itemIconImagesBackground } from '../img/itemTypePictures';
import { ResultPhoto } from '../ui/gallery/ResultPhoto';
import { searchItem as shared } from '../ui/styles/searchItem';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { ItemRecord } from '../util/records';

interface Props {
  item: Pick<ItemRecord, 'name' | 'icon'> & { defaultPhoto: { uriSmallSquare: string } | null };
  /** Only the first line is visible. */
  tags: string[];
  /** Such as the number of ratings. */
  count: string;
  /** Shown in the last line. Pass "" for items without a maker, so that all rows have the same height. */
  maker?: string;
  onPress: () => void;
}

/** An item in a list, with its photo. */
export function ItemRow({ item, tags, count, maker, onPress }: Props) {
  const { name, icon, defaultPhoto } = item;
  return (
    <Touchable
      style={shared.outerContainer}
      pressedStyle={styles.pressed}
      onPress={() => onPress()}
    >
      <View style={styles.texts}>
        <Text numberOfLines={1} style={shared.name}>
          {name}
        </Text>
        <View style={shared.keywordsContainer}>
          {tags.slice(0, 9).map((tag, no) => (
            <Text key={no} style={shared.keyword}>
              {tag}
            </Text>
          ))}
        </View>
        <Text numberOfLines={1} style={shared.postsCountText}>
          {count}
        </Text>
        {maker !== undefined && (
          <Text numberOfLines={1} style={shared.postsCountText}>
            {maker || ' '}
          </Text>
        )}
      </View>
      <ResultPhoto photo={defaultPhoto} picture={itemIconImagesBackground[icon]} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  texts: { flex: 1, marginRight: 12 },
  pressed: { backgroundColor: color.gray200 },
});
