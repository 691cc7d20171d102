import { StyleSheet } from 'react-native';
import { color, size, typography } from '../theme';

/** The search field over the home map. */
export const mapFloatingView = StyleSheet.create({
  searchBar: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 44,
    marginHorizontal: size.pageHorizontalPadding,
    borderRadius: size.buttonBorderRadius,
    backgroundColor: color.background,
  },
  searchIcon: {
    alignItems: 'center',
    justifyContent: 'center',
    padding: 8,
    borderRadius: size.cardBorderRadius,
  },
  searchTextInput: { ...typography.body, flex: 1, top: 1, marginRight: 8 },
});
