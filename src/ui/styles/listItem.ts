/*
 * Stacks a square picture, a name and a strip of keywords at one common width. The photo is
 * positioned absolutely over the whole square, while the smaller background image takes part in
 * the centred layout. Keywords may wrap, but the strip's height limit cuts off later rows; it
 * grows with the font scale, from 25 at scale 1 to 33.5 at 1.5.
 */
import { StyleSheet } from 'react-native';
import { fontScale } from '../../platform/screen';
import { fixFontWeight } from '../fixFontWeight';
import { color, size, typography } from '../theme';

/**
 * Tile, photo and keyword strip all use this, so they stay aligned when it changes.
 */
const side = 120;

/** The square tile of a place or an item in a sideways strip. */
export const listItem = StyleSheet.create({
  imageInnerContainer: {
    alignItems: 'center',
    justifyContent: 'center',
    width: side,
    height: side,
    borderRadius: size.photoBorderRadius,
    backgroundColor: color.gray300,
    overflow: 'hidden',
  },
  imageBackground: { width: 96, height: 96, borderRadius: size.photoBorderRadius },
  image: { position: 'absolute', top: 0, left: 0, width: side, height: side },
  countContainer: {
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
  count: { ...typography.titleTertiary, textAlign: 'center' },

  name: { ...typography.titleSecondary, ...fixFontWeight('500') },
  keywordsContainer: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    width: side,
    // One line of keywords.
    maxHeight: 17 * fontScale() + 8,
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
