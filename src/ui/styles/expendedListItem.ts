import { StyleSheet } from 'react-native';
import { fontScale } from '../../platform/screen';
import { fixFontWeight } from '../fixFontWeight';
import { contentWidth } from '../measures';
import { color, size, typography } from '../theme';

const infoIcon = {
  width: 16 * fontScale(),
  height: 16 * fontScale(),
  tintColor: color.gray800,
};

/** The large card of a place or an item that became popular, with its latest review. */
export const expendedListItem = StyleSheet.create({
  outerContainer: { width: contentWidth, borderRadius: size.cardBorderRadius },
  aboutContainer: { width: '100%', paddingBottom: size.componentVerticalPadding },
  image: {
    alignItems: 'center',
    justifyContent: 'center',
    width: '100%',
    height: 180,
    backgroundColor: color.gray250,
  },
  backgroundImage: {
    alignSelf: 'center',
    width: '100%',
    height: 180,
    backgroundColor: color.gray250,
  },

  infoContainer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-start',
    marginRight: 16,
  },
  rankingTypeImage: infoIcon,
  addressIcon: infoIcon,
  rankingTypeText: { ...typography.body, color: color.gray800 },
  addressText: { ...typography.body, color: color.gray800, overflow: 'hidden' },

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
  userComment: { width: contentWidth - 80 },
  user: { ...typography.body, ...fixFontWeight('700') },
  comment: { ...typography.bodySecondary, maxHeight: 16 * fontScale() * 3 },
});
