import { StyleSheet } from 'react-native';
import { screen } from '../../platform/screen';
import { hairline } from '../measures';
import { color, size, typography } from '../theme';

const { pageHorizontalPadding, componentVerticalPadding, cardVerticalPadding } = size;

/** Pages with rows and forms: settings, reports, and the editors of places and items. */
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

  plainText: { ...typography.body, color: color.gray800 },
  labelText: {
    ...typography.body,
    color: color.gray700,
    flexGrow: 0,
    marginRight: size.componentHorizontalPadding,
  },
  columnSecondaryText: { ...typography.subPrimary, color: color.gray700 },
  mandatory: { color: color.orange500 },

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
