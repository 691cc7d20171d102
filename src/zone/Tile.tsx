import { Image, StyleSheet, View } from 'react-native';
import type { ImageSourcePropType } from 'react-native';
import type { IconName } from '../img/icons';
import { fontScale } from '../platform/screen';
import { Icon } from '../ui/Icon';
import { Photo } from '../ui/Photo';
import { listItem } from '../ui/styles/listItem';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { DefaultPhotoRecord } from '../util/records';

interface Props {
  name: string;
  photo: DefaultPhotoRecord | null;
  /** Of the type; in place of a photo. */
  picture: ImageSourcePropType | undefined;
  typeIcon: IconName | undefined;
  /** From 1; without it the tile is not ranked. */
  no?: number | undefined;
  /** The first two show. Lists come without them, but a visit to the page brings them. */
  keywords?: { name: string }[] | undefined;
  onPress: () => void;
}

/** A place or an item in a sideways strip. */
export function Tile({ name, photo, picture, typeIcon, no, keywords = [], onPress }: Props) {
  return (
    <Touchable role="article" aria-label={name} onPress={onPress}>
      <View style={[listItem.imageInnerContainer, styles.photo]}>
        {picture !== undefined && <Image source={picture} style={listItem.imageBackground} />}
        {photo && <Photo uri={photo.uriSmallSquare} style={listItem.image} />}
        {no !== undefined && (
          <View style={listItem.countContainer}>
            <Text allowFontScaling={false} style={listItem.count}>
              {no}
            </Text>
          </View>
        )}
      </View>
      <View style={styles.line}>
        {typeIcon && <Icon name={typeIcon} size={18 * fontScale()} color={color.gray800} />}
        <Text numberOfLines={1} style={[listItem.name, styles.name]}>
          {name}
        </Text>
      </View>
      <View style={[listItem.keywordsContainer, styles.keywords]}>
        {keywords.slice(0, 2).map(keyword => (
          <View key={keyword.name} style={listItem.keyword}>
            <Text style={listItem.keywordText}>{keyword.name}</Text>
          </View>
        ))}
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  photo: { marginBottom: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 2, width: 120 },
  name: { flexShrink: 1 },
  // Always there, so that nothing below moves when keywords come.
  keywords: { height: listItem.keywordsContainer.maxHeight },
});
