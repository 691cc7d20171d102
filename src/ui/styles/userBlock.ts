import { StyleSheet } from 'react-native';
import { hairline } from '../measures';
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
  name: typography.titleSecondary,
  login: { ...typography.body, top: -2, color: color.gray700 },
  introduction: typography.body,

  followButton: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: 8,
    paddingHorizontal: 16,
    borderRadius: 24,
  },
});
