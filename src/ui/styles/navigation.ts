import { StyleSheet } from 'react-native';
import { fixFontWeight } from '../fixFontWeight';
import { hairline, headerHeight, headerTop } from '../measures';
import { color, size, typography } from '../theme';

/** The bar at the top of a page. */
export const navigation = StyleSheet.create({
  outerContainer: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: headerHeight,
    paddingTop: headerTop,
    paddingBottom: 4,
    backgroundColor: color.background,
    borderBottomWidth: hairline,
    borderBottomColor: color.gray300,
  },

  backButton: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 40,
    marginLeft: size.pageHorizontalPadding - 8,
    paddingVertical: 8,
    borderRadius: 4,
  },
  leftTextButton: { minWidth: 40, marginLeft: 8, padding: 8, borderRadius: 8 },

  title: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  titleText: { ...typography.titlePrimary, overflow: 'hidden' },

  optionalButton: {
    alignItems: 'center',
    minWidth: 40,
    marginRight: 8,
    paddingVertical: 8,
    borderRadius: 4,
  },
  rightTextButton: { minWidth: 40, marginRight: 8, padding: 8, borderRadius: 4 },
  miniButton: { marginRight: size.pageHorizontalPadding },

  buttonText: { ...typography.titlePrimary, ...fixFontWeight('500') },
});
