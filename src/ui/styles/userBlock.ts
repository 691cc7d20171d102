import { StyleSheet } from 'react-native';
import { contentWidth, hairline } from '../measures';
import { color, size, typography } from '../theme';

/** One user in a list. */
export const userBlock = StyleSheet.create({
  outerContainer: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    paddingTop: size.componentVerticalPadding,
    paddingBottom: size.componentVerticalPadding,
    paddingHorizontal: size.pageHorizontalPadding - 4,
    backgroundColor: color.background,
  },

  profileImageTouchableHighlght: { marginRight: 8, borderRadius: 24 },
  profileImage: {
    width: 48,
    height: 48,
    borderRadius: 24,
    borderWidth: hairline,
    borderColor: color.gray400,
    backgroundColor: color.gray200,
  },

  innerContainer: { flex: 1, justifyContent: 'center' },
  profileAndRatingContainer: { flexDirection: 'row', alignItems: 'flex-start' },
  profileContainer: { flexDirection: 'column' },
  name: typography.titleSecondary,
  login: { ...typography.body, top: -2, color: color.gray700 },
  introductionContainer: { width: contentWidth - 48 - 8 - 16, overflow: 'visible' },
  introduction: typography.body,

  followButtonContainer: { top: -3, borderRadius: 24 },
  followButton: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: 8,
    paddingHorizontal: 16,
    borderRadius: 24,
  },
});
