import { StyleSheet } from 'react-native';
import { headerTop } from '../measures';
import { color, size } from '../theme';

/** The pages for selecting the place, item or maker of a review. */
export const selectPlaceOrItemPage = StyleSheet.create({
  pageContainer: { flex: 1, backgroundColor: color.background },
  searchBarContainer: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingTop: headerTop + size.componentVerticalPadding,
    paddingBottom: size.componentVerticalPadding,
    paddingHorizontal: size.pageHorizontalPadding,
    backgroundColor: color.background,
  },
});
