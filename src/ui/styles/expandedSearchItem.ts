/*
 * Lays out one place as a centred, padded column of text above a strip of photos. The outer
 * container centres its children instead of stretching them, so the text container asks for the
 * full width itself. Text styles spread a typography entry first and override it afterwards, so
 * the order of the spreads decides which size, weight or colour wins. The score is written in the
 * page's background colour and its box sets no fill, so whoever draws the box has to supply one.
 * Screen width and font scale are read once, when the module loads.
 */
import { StyleSheet } from 'react-native';
import { fontScale, screen } from '../../platform/screen';
import { fixFontWeight } from '../fixFontWeight';
import { color, size, typography } from '../theme';

/**
 * With the margin of 4 after each photo, a screen 400 wide fits exactly four: 4 * (96 + 4) = 400.
 */
const photoWidth = 0.24 * screen.width;
/**
 * Derived from the screen's width, not its height, which keeps photos at 3:4: 96 by 128 on a
 * screen 400 wide. The strip takes the same height.
 */
const photoHeight = 0.32 * screen.width;

/** A place in the home list and on the cards over the map, with its strip of photos. */
export const expandedSearchItem = StyleSheet.create({
  outerContainer: {
    alignItems: 'center',
    paddingVertical: size.componentVerticalPadding,
    paddingHorizontal: size.pageHorizontalPadding,
    backgroundColor: color.background,
  },
  textContainer: { width: '100%' },

  branch: { ...typography.titleFourth, color: color.gray900 },

  infoContainer: { flexDirection: 'row', alignItems: 'center', marginBottom: 2 },
  rankingTypeImage: {
    width: fontScale() * 16,
    height: fontScale() * 16,
    marginRight: 6,
    tintColor: color.gray600,
  },
  rankingTypeText: { ...typography.bodySecondary, ...fixFontWeight('500'), marginRight: 16 },
  addressText: { ...typography.bodySecondary, ...fixFontWeight('500'), overflow: 'hidden' },
  distanceText: { ...typography.body, fontSize: 13, marginRight: 6, color: color.gray600 },

  ratingsCountAndRatingContainer: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 4,
  },
  ratingScoreTitle: { ...typography.titleTertiary, marginRight: 10, color: color.gray600 },
  ratingScoreBox: {
    marginRight: 8,
    paddingVertical: 2,
    paddingHorizontal: 8,
    borderRadius: 24,
  },
  ratingScore: { ...typography.titleTertiary, color: color.background },
  ratingsCountText: {
    ...typography.body,
    fontSize: 13,
    marginRight: 6,
    color: color.gray600,
    overflow: 'hidden',
  },

  menuTitle: { ...typography.titleTertiary, marginRight: 10, color: color.gray600 },
  menuLists: { ...typography.bodySecondary, ...fixFontWeight('500') },

  openStatus: { ...fixFontWeight('700'), fontSize: 13, lineHeight: 15, color: color.onOpen },

  photosContainer: {
    flexDirection: 'row',
    width: screen.width,
    height: photoHeight,
    marginTop: size.componentVerticalPadding - 4,
  },
  photo: {
    alignItems: 'center',
    justifyContent: 'center',
    width: photoWidth,
    height: photoHeight,
    marginRight: 4,
    borderRadius: size.photoBorderRadius,
    borderWidth: 0,
    backgroundColor: '#f0f0f0',
  },
  placeHolderSingle: { width: '70%', height: '70%' },
});
