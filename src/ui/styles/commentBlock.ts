import { StyleSheet } from 'react-native';
import { color, size, typography } from '../theme';

/** The comments of a review, and the bar for writing a comment. */
export const commentBlock = StyleSheet.create({
  innerContainer: {
    flexDirection: 'row',
    paddingVertical: size.componentVerticalPadding,
    paddingHorizontal: size.pageHorizontalPadding,
    backgroundColor: color.background,
  },
  commentTextContainer: { flex: 1, marginLeft: 4 },
  name: typography.titleSecondary,
  login: { ...typography.body, color: color.gray700 },
  // The heart is small, but its touch area is not.
  likeContainer: {
    position: 'absolute',
    top: -12,
    right: -8,
    alignItems: 'flex-end',
    padding: 12,
  },
  feedbackContainer: { flexDirection: 'row', alignItems: 'center' },

  commentInputOuterContainer: {
    position: 'absolute',
    right: 0,
    left: 0,
    flexDirection: 'row',
    alignItems: 'flex-end',
    paddingVertical: 8,
    paddingLeft: size.pageHorizontalPadding,
    backgroundColor: color.background,
  },
  commentInput: {
    flex: 1,
    flexDirection: 'row',
    paddingVertical: 4,
    paddingLeft: 8,
    paddingRight: 4,
    borderRadius: size.buttonBorderRadius,
    backgroundColor: color.gray200,
  },
  commentButtonPosition: {
    marginLeft: size.componentHorizontalPadding,
    marginRight: size.pageHorizontalPadding,
  },
});
