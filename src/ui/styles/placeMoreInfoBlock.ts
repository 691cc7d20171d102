/*
 * Styles the stacked sections under the top of a place's page, from the menu and photo tiles to
 * the keywords. The item page's styles spread this sheet and change only the outer container, so
 * an edit here shows on both pages. Dimming a photo takes two layers: a half-transparent black
 * overlay, and a separate button for the label, since opacity on a view also fades its children.
 * Keyword capsules have a border width but no colour, which is left to whoever draws them. Menu
 * photos are sized by the shared photo gap, not by the tile size below.
 */
import { StyleSheet } from 'react-native';
import { photosBoxGap } from '../../util/photosBoxSizes';
import { fixFontWeight } from '../fixFontWeight';
import { contentWidth, hairline } from '../measures';
import { color, elevation, size, typography } from '../theme';

/**
 * Three tiles leave 8 of the content width free, enough for two gaps of 4: a content width of 332
 * gives tiles of 108. The tile style sets no margin, so the row holding the tiles has to make the
 * gaps. The button over a tile uses the same size to cover it exactly, so the two must change
 * together.
 */
const tileSize = (contentWidth - 8) / 3;

/** The lower blocks of a place's page: menu, photos, map, ratings and reviews. */
export const placeMoreInfoBlock = StyleSheet.create({
  outerContainer: {
    paddingTop: size.cardVerticalPadding,
    paddingBottom: size.cardVerticalPadding,
    paddingHorizontal: size.pageHorizontalPadding,
    backgroundColor: color.background,
  },
  titleContainer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: size.componentVerticalPadding,
  },
  moreInfoTitle: typography.titlePrimary,
  countText: { ...typography.bodySecondary, color: color.gray500 },
  emptyContainer: { alignItems: 'center', justifyContent: 'center' },
  emptyInfoText: {
    ...typography.bodySecondary,
    ...fixFontWeight('500'),
    width: '100%',
    color: color.gray700,
    textAlign: 'center',
  },

  menuItem: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    justifyContent: 'space-between',
    paddingVertical: 6,
  },
  menuTextContainer: { flex: 1, marginRight: 8 },
  menuText: { ...typography.body, color: color.gray800 },
  priceText: { ...typography.body, ...fixFontWeight('600'), color: color.gray800 },
  moreButtonContainer: {
    alignItems: 'center',
    justifyContent: 'center',
    width: '100%',
    paddingVertical: size.componentVerticalPadding + 6,
    borderRadius: size.buttonBorderRadius,
    borderWidth: 1,
    borderColor: color.gray300,
  },
  moreButtonText: { ...typography.titleSecondary, color: color.orange500 },

  menuPhotosContainer: { marginTop: 8, overflow: 'visible' },
  menuPhoto: {
    width: (contentWidth - 2 * photosBoxGap) / 3,
    height: 72,
    borderRadius: 4,
    borderWidth: hairline,
    borderColor: color.gray300,
  },

  squareContainer: { width: tileSize, height: tileSize },
  photo: { width: '100%', height: '100%' },
  typeCapsule: {
    ...elevation.elevation4,
    position: 'absolute',
    top: 8,
    left: 8,
    paddingVertical: 2,
    paddingHorizontal: 8,
    borderRadius: 24,
  },
  typeCapsuleText: { ...typography.subPrimary, ...fixFontWeight('700'), color: color.gray800 },
  overlay: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    backgroundColor: '#000000',
    opacity: 0.5,
  },
  overlayMoreButton: {
    position: 'absolute',
    top: 0,
    left: 0,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    width: tileSize,
    height: tileSize,
  },
  overlayMoreButtonText: { ...typography.titleSecondary, flexShrink: 0, color: '#ffffff' },
  overlayMoreButtonIcon: { width: 20, height: 20, tintColor: '#ffffff' },

  keywordCapsule: {
    marginRight: 8,
    paddingVertical: 2,
    paddingHorizontal: 8,
    borderRadius: 20,
    borderWidth: 1,
  },
});
