/*
 * Styles the photo header of a place's page and the names, rating and facts below it. The names
 * marked as animated are for text over the header, so they have light colours and transparent
 * backgrounds. The item page's styles spread this whole sheet and also read four of its name
 * styles by key, so renaming or removing a key here affects that page too. Icons beside the facts
 * scale with the font size as it was when the module loaded.
 */
import { StyleSheet } from 'react-native';
import { fontScale } from '../../platform/screen';
import { fixFontWeight } from '../fixFontWeight';
import { headerTop } from '../measures';
import { color, size, typography } from '../theme';

/**
 * Shared by the back and share icons, which add only their side. The press area for scrolling up
 * has the same top and height but starts 80 from each edge, so it stays clear of both: the back
 * icon ends at 40 and the share icon at 44.
 */
const headerIcon = {
  position: 'absolute',
  top: headerTop,
  alignItems: 'center',
  justifyContent: 'center',
  width: 40,
  height: 40,
  borderRadius: 4,
} as const;

/**
 * A radius of half the side makes a circle. The dot's container is 14 wide, which leaves 4 free on
 * each side.
 */
const indexDot = { width: 6, height: 6, borderRadius: 3 };

/** The top of a place's page: photos, names, rating and facts. */
export const placeMainInfoBlock = StyleSheet.create({
  placePageDivider: { width: '100%', height: 8, backgroundColor: color.gray100 },

  headerBackIcon: { ...headerIcon, left: 0 },
  headerShareIcon: { ...headerIcon, right: 4 },
  headerScrollUpPressArea: {
    position: 'absolute',
    top: headerTop,
    right: 80,
    left: 80,
    height: 40,
  },
  photoIndexDotContainer: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 14,
    height: 14,
  },
  currentPhotoIndexDot: { ...indexDot, backgroundColor: '#ffffff' },
  animatedPlaceName: {
    ...typography.titlePrimary,
    color: color.background,
    textAlign: 'center',
    backgroundColor: 'transparent',
  },
  animatedPlaceAltName: {
    ...typography.subPrimary,
    fontSize: 12,
    marginTop: -4,
    color: '#ffffff',
    textAlign: 'center',
    backgroundColor: 'transparent',
  },

  shopInfoContainer: {
    paddingHorizontal: size.pageHorizontalPadding,
    backgroundColor: color.background,
  },
  placeNamesContainer: { justifyContent: 'flex-start', paddingTop: 29 },
  placeName: { ...typography.headingPrimary, ...fixFontWeight('800'), textAlign: 'left' },
  branchName: { ...typography.headingSecondary, ...fixFontWeight('700') },
  nameOnConfirm: { ...typography.titleTertiary, color: color.onConfirm },
  subtype: { ...typography.body, color: color.gray600 },

  ratingAndStatusContainer: {
    flexDirection: 'row',
    flexWrap: 'nowrap',
    alignItems: 'flex-start',
    justifyContent: 'space-between',
    paddingVertical: size.componentVerticalPadding,
  },

  metaIcon: {
    alignSelf: 'flex-start',
    width: fontScale() * 18,
    height: fontScale() * 18,
    tintColor: color.gray500,
  },
  metaText: { ...typography.body, lineHeight: 24, color: color.gray800 },
  typeConfirm: { ...typography.subPrimary, ...fixFontWeight('700'), color: color.onConfirm },
  reservationButton: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    width: '100%',
    paddingVertical: 12,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: color.orange600,
  },
});
