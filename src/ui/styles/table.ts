import { StyleSheet } from 'react-native';
import { fontScale, screen } from '../../platform/screen';
import { hairline } from '../measures';
import { color, size, typography } from '../theme';

const { pageHorizontalPadding, componentVerticalPadding, cardVerticalPadding } = size;

/** Pages of rows and forms: settings, reports, the editors of places and items. */
export const table = StyleSheet.create({
  pageBackground: { flex: 1, backgroundColor: color.gray100 },

  sectionTitleText: {
    ...typography.headingTertiary,
    color: color.gray800,
    paddingTop: cardVerticalPadding,
    paddingBottom: componentVerticalPadding,
    paddingHorizontal: pageHorizontalPadding,
  },
  sectionGuidingText: {
    ...typography.headingSecondary,
    color: color.gray800,
    paddingTop: cardVerticalPadding,
    paddingBottom: componentVerticalPadding,
    paddingHorizontal: pageHorizontalPadding,
  },
  sectionAdditionalText: {
    ...typography.subPrimary,
    color: color.gray700,
    paddingVertical: componentVerticalPadding,
    paddingHorizontal: pageHorizontalPadding,
  },

  sectionBlock: {
    backgroundColor: color.background,
    borderTopWidth: hairline,
    borderBottomWidth: hairline,
    borderColor: color.gray300,
  },
  sectionTextInputBlock: {
    flexWrap: 'nowrap',
    maxWidth: screen.width,
    paddingVertical: 20,
    paddingHorizontal: pageHorizontalPadding,
    backgroundColor: color.background,
    borderTopWidth: hairline,
    borderBottomWidth: hairline,
    borderColor: color.gray300,
  },

  rowContainer: {
    flexDirection: 'row',
    flexWrap: 'nowrap',
    alignItems: 'center',
    maxWidth: screen.width,
    marginHorizontal: pageHorizontalPadding,
    paddingVertical: 20,
    backgroundColor: color.background,
    borderBottomWidth: hairline,
    borderBottomColor: color.gray300,
  },
  rowTouchableHighlight: {
    maxWidth: screen.width,
    minHeight: Math.max(20, 16 * fontScale()) + 4 + 2 * (cardVerticalPadding - 4),
    // Neighbours share one line. A browser puts boxes on whole points: less would show two.
    marginTop: -1,
    paddingHorizontal: pageHorizontalPadding,
    backgroundColor: color.background,
    borderTopWidth: hairline,
    borderBottomWidth: hairline,
    borderColor: color.gray300,
  },
  rowTouchableHighlightInnerContainer: {
    flexDirection: 'row',
    flexWrap: 'nowrap',
    alignItems: 'center',
    paddingVertical: 20,
  },
  rowFullContent: { flex: 1, flexDirection: 'row' },
  rightAlignedContent: { flexDirection: 'row', justifyContent: 'flex-end' },

  plainText: { ...typography.body, color: color.gray800 },
  labelText: {
    ...typography.body,
    color: color.gray700,
    flexGrow: 0,
    marginRight: size.componentHorizontalPadding,
  },
  columnTextContainer: { maxWidth: screen.width - 2 * pageHorizontalPadding - 24 - 8 },
  columnPrimaryText: typography.body,
  columnSecondaryText: { ...typography.subPrimary, color: color.gray700 },
  mandatory: { color: color.orange500 },

  moreButton: { width: 20, height: 20, marginRight: -6, tintColor: color.gray500 },
  downButtonSmall: { width: 14, height: 14, tintColor: color.gray600 },
  checkButton: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 32,
    height: 32,
    marginRight: size.componentHorizontalPadding,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: color.gray600,
  },
  checkIcon: { width: 18, height: 18, tintColor: color.orange600 },
  dropdownBox: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: 6,
    borderRadius: 8,
    borderWidth: hairline,
    borderColor: color.gray500,
  },

  buttonsContainer: {
    flexDirection: 'row',
    paddingTop: cardVerticalPadding,
    paddingHorizontal: pageHorizontalPadding,
  },
  actionButtonTouchableHighlight: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: size.buttonBorderRadius,
    borderWidth: 1,
    backgroundColor: color.background,
  },
  actionButtonInnerContainer: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: componentVerticalPadding + 6,
  },
});
