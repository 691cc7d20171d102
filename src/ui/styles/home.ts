/*
 * Styles the filters, headings and round profile images of place lists. Filters come in an off and
 * an on form, both built from the shared constants below, so a change to a constant reaches both.
 */
import { StyleSheet } from 'react-native';
import { screen } from '../../platform/screen';
import { fixFontWeight } from '../fixFontWeight';
import { hairline } from '../measures';
import { color, size, typography } from '../theme';

/**
 * Holds no layout, so the wide filter and the narrow total can share one outline.
 */
const capsule = {
  height: 32,
  borderRadius: 36,
  borderWidth: 0.5,
  borderColor: color.gray500,
};
/**
 * Has to be spread after a capsule, because both set the border colour and the later one wins.
 */
const capsuleOn = { backgroundColor: color.orange100, borderColor: color.orange500 };
/**
 * Without "as const", 'row' would widen to string and StyleSheet.create would reject it.
 */
const filterBorder = {
  ...capsule,
  flexDirection: 'row',
  alignItems: 'center',
  width: '100%',
  paddingHorizontal: 12,
} as const;
/**
 * Weight and colour are left to the on and off forms.
 */
const filterText = { ...typography.bodyTertiary, fontSize: 13, lineHeight: 16 };
const filterTotal = {
  ...capsule,
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'center',
  width: 48,
  backgroundColor: color.background,
} as const;

/**
 * On a screen 360 wide with a padding of 8, this gives 80 - 10 = 70. The image's radius, a ninth
 * of the screen's width, is at least half this side while the padding is 3 or more, which keeps
 * the image round.
 */
const profileSide = Math.min(
  80,
  (2 * screen.width) / 9 - (2 * size.componentHorizontalPadding - 6),
);

/** Lists of places: their filters, headings and horizontal strips. */
export const home = StyleSheet.create({
  filterBorder,
  filterBorderOn: { ...filterBorder, ...capsuleOn },
  filterText: { ...filterText, ...fixFontWeight('500'), color: color.gray800 },
  filterTextOn: { ...filterText, ...fixFontWeight('700'), color: color.orange500 },
  filterTotal,
  // Space for the number of active filters.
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

  headingText: { ...typography.headingSecondary, ...fixFontWeight('500') },
  headingSubText: { ...typography.subPrimary, color: color.gray700 },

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
