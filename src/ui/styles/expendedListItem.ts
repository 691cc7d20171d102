import { StyleSheet } from 'react-native';
import { fontScale } from '../../platform/screen';
import { fixFontWeight } from '../fixFontWeight';
import { contentWidth } from '../measures';
import { color, size, typography } from '../theme';

/** The large card of a place or an item that became popular, with its latest review. */
export const expendedListItem = StyleSheet.create({
  backgroundImage: {
    alignSelf: 'center',
    width: '100%',
    height: 180,
    backgroundColor: color.gray250,
  },

  userCommentEmbededCard: {
    flexDirection: 'row',
    flexWrap: 'nowrap',
    width: contentWidth,
    height: 88,
    padding: size.componentVerticalPadding,
    borderRadius: size.cardBorderRadius,
    borderWidth: 1,
    borderColor: color.gray200,
    backgroundColor: color.gray100,
  },
  user: { ...typography.body, ...fixFontWeight('700') },
  comment: { ...typography.bodySecondary, maxHeight: 16 * fontScale() * 3 },
});
