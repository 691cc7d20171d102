import { StyleSheet } from 'react-native';
import { screen } from '../../platform/screen';
import { hairline } from '../measures';
import { color, elevation, size, typography } from '../theme';

/** Sheets that slide up from the bottom edge over a dimmed page. */
export const modal = StyleSheet.create({
  backgroundOverlay: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    backgroundColor: '#000000',
    opacity: 0.3,
  },
  background: {
    ...elevation.elevation8,
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    width: screen.width,
    maxHeight: 0.8 * screen.height,
    borderTopLeftRadius: size.sheetBorderRadius,
    borderTopRightRadius: size.sheetBorderRadius,
  },

  header: { flexDirection: 'row', alignItems: 'center' },
  headerInnerContainer: {
    flex: 1,
    alignItems: 'center',
    marginBottom: -hairline,
    paddingVertical: size.componentVerticalPadding,
    paddingHorizontal: size.pageHorizontalPadding,
    backgroundColor: 'transparent',
  },
  headerText: { ...typography.headingSecondary, color: color.gray800, textAlign: 'center' },

  sheet: {
    paddingBottom: size.cardVerticalPadding,
    paddingHorizontal: size.pageHorizontalPadding,
    borderTopWidth: hairline,
    borderTopColor: color.gray400,
  },
});
