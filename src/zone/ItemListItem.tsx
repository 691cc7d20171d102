import { Image, StyleSheet, View } from 'react-native';
import { itemIconImages, itemIconImagesBackground } from '../img/itemTypePictures';
import { Icon } from '../ui/Icon';
import { Photo } from '../ui/Photo';
import { listItem } from '../ui/styles/listItem';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { fontScale } from '../platform/screen';
import type { ItemRecord } from '../util/records';

interface Props {
  item: ItemRecord;
  /** From 0; the tile counts from 1. */
  index: number;
  onPress: () => void;
}

/** The tile of an item in a sideways strip. */
export function ItemListItem({ item: { name, icon, defaultPhoto }, index, onPress }: Props) {
  const typeIcon = itemIconImages[icon];
  const picture = itemIconImagesBackground[icon];
  return (
    <Touchable role="article" aria-label={name} onPress={onPress}>
      <View style={[listItem.imageInnerContainer, styles.photo]}>
        {picture !== undefined && <Image source={picture} style={listItem.imageBackground} />}
        {defaultPhoto && <Photo uri={defaultPhoto.uriSmallSquare} style={listItem.image} />}
        <View style={listItem.countContainer}>
          <Text allowFontScaling={false} style={listItem.count}>
            {index + 1}
          </Text>
        </View>
      </View>
      <View style={styles.line}>
        {typeIcon && <Icon name={typeIcon} size={18 * fontScale()} color={color.gray800} />}
        <Text numberOfLines={1} style={[listItem.name, styles.name]}>
          {name}
        </Text>
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  photo: { marginBottom: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 2, width: 120 },
  name: { flexShrink: 1 },
});
