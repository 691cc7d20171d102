/*
 * Draws the tile shared by places and items: a square with a picture or photo and an optional
 * rank, then the icon and name, then up to two keywords. It keeps no state and leaves all logging
 * and navigation to onPress. Parts without data are left out, but the square and the keyword line
 * keep their space, so a tile's height does not depend on them.
 */
import { Image, StyleSheet, View } from 'react-native';
import type { ImageSourcePropType } from 'react-native';
import type { IconName } from '../img/icons';
import { fontScale } from '../platform/screen';
import { fixFontWeight } from '../ui/fixFontWeight';
import { Photo } from '../ui/gallery/Photo';
import { Icon } from '../ui/Icon';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { DefaultPhotoRecord } from '../util/records';

interface Props {
  name: string;
  /**
   * With null only the picture is seen; a photo is laid over the picture and fills the whole
   * square.
   */
  photo: DefaultPhotoRecord | null;
  /** The image of the type, shown without a photo. */
  picture: ImageSourcePropType | undefined;
  /**
   * Without it the name starts at the left edge of the line.
   */
  typeIcon: IconName | undefined;
  /** The rank, from 1; without it the tile has no number. */
  no?: number | undefined;
  /** The first two are shown. Lists load none: they appear once the page of the place or item was open. */
  keywords?: { name: string }[] | undefined;
  onPress: () => void;
}

/** A place or an item in a horizontal strip. */
export function Tile({ name, photo, picture, typeIcon, no, keywords = [], onPress }: Props) {
  // The order in the square matters, as later children lie on top: first the picture, then the
  // photo, then the rank.
  return (
    <Touchable onPress={onPress}>
      <View style={styles.photo}>
        {picture !== undefined && <Image source={picture} style={styles.picture} />}
        {photo && <Photo uri={photo.uriSmallSquare} style={styles.cover} />}
        {no !== undefined && (
          <View style={styles.rank}>
            <Text allowFontScaling={false} style={styles.no}>
              {no}
            </Text>
          </View>
        )}
      </View>
      <View style={styles.line}>
        {typeIcon && <Icon name={typeIcon} size={18 * fontScale()} color={color.gray800} />}
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
      </View>
      <View style={styles.keywords}>
        {keywords.slice(0, 2).map(keyword => (
          <View key={keyword.name} style={styles.keyword}>
            <Text style={styles.keywordText}>{keyword.name}</Text>
          </View>
        ))}
      </View>
    </Touchable>
  );
}

/**
 * Shared by the photo, the name line and the keywords. A horizontal strip sets no width for its
 * tiles, so without it a long name would stretch the tile instead of being cut.
 */
const TILE_WIDTH = 120;

/**
 * The keyword line is 17 + 8 = 25 high at a font scale of 1 and 33.5 at 1.5. A second keyword that
 * does not fit beside the first wraps below that height and is hidden as a whole. The rank's box
 * does not grow with the font, which is why its text is not scaled either.
 */
const styles = StyleSheet.create({
  photo: {
    alignItems: 'center',
    justifyContent: 'center',
    width: TILE_WIDTH,
    height: TILE_WIDTH,
    marginBottom: 8,
    borderRadius: size.photoBorderRadius,
    backgroundColor: color.gray300,
    overflow: 'hidden',
  },
  picture: { width: 96, height: 96, borderRadius: size.photoBorderRadius },
  cover: { position: 'absolute', top: 0, left: 0, width: TILE_WIDTH, height: TILE_WIDTH },
  rank: {
    position: 'absolute',
    top: 8,
    left: 8,
    alignItems: 'center',
    justifyContent: 'center',
    width: 20,
    height: 20,
    borderRadius: 8,
    backgroundColor: color.background,
  },
  no: { ...typography.titleTertiary, textAlign: 'center' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 2, width: TILE_WIDTH },
  name: { ...typography.titleSecondary, ...fixFontWeight('500'), flexShrink: 1 },
  keywords: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    width: TILE_WIDTH,
    // One line, also without keywords, so that nothing below moves when they are added.
    height: 17 * fontScale() + 8,
    overflow: 'hidden',
  },
  keyword: {
    marginRight: 8,
    paddingVertical: 3,
    paddingHorizontal: 4,
    borderRadius: size.cardBorderRadius,
    backgroundColor: color.gray100,
  },
  keywordText: {
    ...typography.subPrimary,
    top: -fontScale(),
    color: color.gray600,
    textAlign: 'center',
  },
});
