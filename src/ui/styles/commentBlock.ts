import { StyleSheet } from 'react-native';
import { contentWidth } from '../measures';
import { color, size, typography } from '../theme';

/** The comments of a review and the bar in which one writes them. */
export const commentBlock = StyleSheet.create({
  outerContainer: { marginTop: size.blockVerticalMargin },
  innerContainer: {
    flexDirection: 'row',
    paddingVertical: size.componentVerticalPadding,
    paddingHorizontal: size.pageHorizontalPadding,
    backgroundColor: color.background,
  },
  commentTextContainer: { flex: 1, marginLeft: 4 },
  titleAndDateContainer: { flexDirection: 'row', alignItems: 'center', marginBottom: 4 },
  commentTitle: {
    flexDirection: 'row',
    maxWidth: contentWidth - 40 - 32 - 16 - 4,
    overflow: 'hidden',
  },
  name: typography.titleSecondary,
  login: { ...typography.body, color: color.gray700 },
  bodyAndLikeContainer: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    justifyContent: 'space-between',
  },
  body: { ...typography.subPrimary, flex: 1, width: contentWidth - 40 - 48 - 16 },
  // The heart is small, the area that takes the touch is not.
  likeContainer: {
    position: 'absolute',
    top: -12,
    right: -8,
    alignItems: 'flex-end',
    padding: 12,
  },
  feedbackContainer: { flexDirection: 'row', alignItems: 'center' },
  feedback: { marginRight: size.componentHorizontalPadding, padding: 4, borderRadius: 4 },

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
