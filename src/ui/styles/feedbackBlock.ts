import { StyleSheet } from 'react-native';
import { screen } from '../../platform/screen';
import { fixFontWeight } from '../fixFontWeight';
import { color, size, typography } from '../theme';

/** The likes of a review and its bar of like, comment, share and more. */
export const feedbackBlock = StyleSheet.create({
  likesContainer: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingTop: size.componentVerticalPadding,
  },
  likesCount: { ...typography.subPrimary, color: color.gray700 },
  createdAt: { ...typography.subPrimary, color: color.gray500 },
  postPageFeedbackButton: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: size.componentVerticalPadding,
    paddingHorizontal: 12,
  },

  feedbackContainer: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    width: screen.width,
    marginLeft: -(size.pageHorizontalPadding + 4),
    paddingTop: size.componentVerticalPadding,
  },

  postRowFeedbackText: {
    ...typography.subPrimary,
    ...fixFontWeight('600'),
    position: 'absolute',
    top: -10,
    left: 0,
    minWidth: 36,
    marginLeft: 4,
    color: color.gray700,
  },
});
