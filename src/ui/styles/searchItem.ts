import { StyleSheet } from 'react-native';
import { fontScale } from '../../platform/screen';
import { hairline } from '../measures';
import { fixFontWeight } from '../fixFontWeight';
import { color, size, typography } from '../theme';

/** A place or an item in search results, with its photo at the right. */
export const searchItem = StyleSheet.create({
  outerContainer: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    paddingVertical: size.componentVerticalPadding,
    paddingHorizontal: size.pageHorizontalPadding,
    backgroundColor: color.background,
    borderBottomWidth: hairline,
    borderBottomColor: color.gray300,
  },

  name: { ...typography.body, marginBottom: 6, overflow: 'hidden' },

  keywordsContainer: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    // One line of keywords.
    maxHeight: fontScale() * 17 + 5,
    marginLeft: -4,
    overflow: 'hidden',
  },
  keyword: {
    ...typography.subPrimary,
    marginRight: 8,
    marginBottom: 3,
    paddingVertical: 1,
    paddingHorizontal: 4,
    borderRadius: size.cardBorderRadius,
    color: color.gray700,
    backgroundColor: color.gray100,
    overflow: 'hidden',
  },

  postsCountText: {
    ...typography.subPrimary,
    marginRight: 4,
    color: color.gray600,
    overflow: 'hidden',
  },

  subInfoContainer: { flexDirection: 'row' },
  openStatus: { ...typography.body, marginRight: 8, color: color.onOpen },
  distanceText: {
    ...typography.body,
    ...fixFontWeight('700'),
    marginRight: 8,
    color: color.gray500,
  },
  addressText: { ...typography.body, flexShrink: 1, color: color.gray600, overflow: 'hidden' },

  photo: {
    width: 80,
    height: 80,
    borderRadius: size.photoBorderRadius,
    backgroundColor: '#f0f0f0',
    overflow: 'hidden',
  },
});
