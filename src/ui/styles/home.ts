import { StyleSheet } from 'react-native';
import { screen } from '../../platform/screen';
import { fixFontWeight } from '../fixFontWeight';
import { hairline } from '../measures';
import { color, size, typography } from '../theme';

const capsule = {
  height: 32,
  borderRadius: 36,
  borderWidth: 0.5,
  borderColor: color.gray500,
};
const capsuleOn = { backgroundColor: color.orange100, borderColor: color.orange500 };
const filterBorder = {
  ...capsule,
  flexDirection: 'row',
  alignItems: 'center',
  width: '100%',
  paddingHorizontal: 12,
} as const;
const filterText = { ...typography.bodyTertiary, fontSize: 13, lineHeight: 16 };
const filterTotal = {
  ...capsule,
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'center',
  width: 48,
  backgroundColor: color.background,
} as const;

const profileSide = Math.min(
  80,
  (2 * screen.width) / 9 - (2 * size.componentHorizontalPadding - 6),
);

/** Lists of places: their filters, headings and sideways strips. */
export const home = StyleSheet.create({
  filterBorder,
  filterBorderOn: { ...filterBorder, ...capsuleOn },
  filterText: { ...filterText, ...fixFontWeight('500'), color: color.gray800 },
  filterTextOn: { ...filterText, ...fixFontWeight('700'), color: color.orange500 },
  filterContainer: { flexDirection: 'row', paddingBottom: 8 },
  filterTotal,
  // Room for the number of filters that are set.
  filterTotalOn: { ...filterTotal, ...capsuleOn, width: 60 },

  modeTitleActive: {
    ...typography.titleTertiary,
    ...fixFontWeight('800'),
    color: color.orange600,
  },
  modeTitleInactive: {
    ...typography.titleTertiary,
    ...fixFontWeight('600'),
    color: color.gray500,
  },
  shortCutMenusContainer: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    paddingBottom: size.blockVerticalPadding,
  },

  contentBlock: {
    paddingBottom: size.cardVerticalPadding,
    backgroundColor: color.background,
  },
  horizontalContentBlock: { paddingBottom: 0, backgroundColor: color.background },
  headingContainer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: size.pageHorizontalPadding,
  },
  headingTextContainer: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  headingText: { ...typography.headingSecondary, ...fixFontWeight('500') },
  headingSubText: { ...typography.subPrimary, color: color.gray700 },
  moreButtonIcon: { width: 20, height: 20, marginLeft: 2, tintColor: color.gray500 },

  horizontalScrollContainer: { paddingLeft: size.pageHorizontalPadding },
  horizontalScrollContentContainer: {
    paddingTop: size.componentVerticalPadding,
    paddingRight: size.pageHorizontalPadding,
    paddingBottom: size.blockVerticalPadding - 8,
  },
  horizontalScrollInnerContainer: { flexDirection: 'row' },

  zonePhotosContainer: {
    marginHorizontal: size.pageHorizontalPadding,
    borderRadius: size.cardBorderRadius,
    overflow: 'hidden',
  },

  userProfileImage: {
    width: profileSide,
    height: profileSide,
    borderRadius: screen.width / 9,
    borderWidth: hairline,
    borderColor: color.gray300,
  },
  userMedal: {
    zIndex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    width: 24,
    height: 24,
    borderRadius: 12,
  },
});
