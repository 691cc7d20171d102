import { StyleSheet } from 'react-native';
import { fixFontWeight } from '../fixFontWeight';
import { contentWidth, hairline } from '../measures';
import { color, size, typography } from '../theme';

/** The top of a user's page, including the logged-in user's own. */
export const userPage = StyleSheet.create({
  profileImage: {
    width: 80,
    height: 80,
    borderRadius: 40,
    borderWidth: hairline,
    borderColor: color.gray300,
  },

  followingCount: { ...typography.titlePrimary, marginRight: 4 },
  followingText: { ...typography.bodyTertiary, color: color.gray700 },

  userName: { ...typography.headingSecondary, ...fixFontWeight('700') },
  userLogin: { ...typography.bodySecondary, ...fixFontWeight('500'), color: color.gray600 },
  introduction: typography.body,

  statusContainer: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-start' },
  userAreaContainer: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    maxWidth: contentWidth - 16 - 4,
  },

  mainTitle: typography.titlePrimary,

  filterCapsule: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: 6,
    paddingHorizontal: 10,
    borderRadius: size.buttonBorderRadius,
    borderWidth: 1,
    borderColor: color.gray300,
    backgroundColor: color.background,
  },
  filterText: { ...typography.titleTertiary, color: color.gray600 },
});
