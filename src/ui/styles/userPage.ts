import { StyleSheet } from 'react-native';
import { fontScale } from '../../platform/screen';
import { fixFontWeight } from '../fixFontWeight';
import { contentWidth, hairline } from '../measures';
import { color, size, typography } from '../theme';

/** The top of a user's page and of one's own. */
export const userPage = StyleSheet.create({
  outerContainer: {
    paddingHorizontal: size.pageHorizontalPadding,
    borderTopLeftRadius: size.sheetBorderRadius,
    borderTopRightRadius: size.sheetBorderRadius,
    backgroundColor: color.background,
  },

  profileImageContainer: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 80,
    height: 80,
    borderRadius: 40,
    backgroundColor: color.background,
  },
  profileImage: {
    width: 80,
    height: 80,
    borderRadius: 40,
    borderWidth: hairline,
    borderColor: color.gray300,
  },

  followingContainer: { flexDirection: 'row' },
  following: {
    alignItems: 'center',
    marginRight: 8,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderRadius: 4,
    overflow: 'hidden',
  },
  followingCount: { ...typography.titlePrimary, marginRight: 4 },
  followingText: { ...typography.bodyTertiary, color: color.gray700 },

  followButton: {
    alignItems: 'center',
    justifyContent: 'center',
    width: '100%',
    maxWidth: 120,
    height: 32,
    borderRadius: 20,
    overflow: 'hidden',
  },
  followButtonInnerContainer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    width: '100%',
    height: 32,
    padding: 4,
    borderRadius: 20,
  },
  followButtonText: typography.titleTertiary,

  profileTextContainer: {
    paddingTop: size.componentVerticalPadding,
    paddingBottom: size.componentVerticalPadding - 8,
  },
  userName: { ...typography.headingSecondary, ...fixFontWeight('700') },
  userLogin: { ...typography.bodySecondary, ...fixFontWeight('500'), color: color.gray600 },
  introductionContainer: { paddingBottom: 4 },
  introduction: typography.body,

  statusContainer: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-start' },
  userAreaContainer: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    maxWidth: contentWidth - 16 - 4,
  },
  statusIcon: {
    width: fontScale() * 16,
    height: fontScale() * 16,
    marginRight: 3,
    tintColor: color.gray600,
  },

  pinListInnerContainer: {
    alignItems: 'center',
    padding: size.componentVerticalPadding,
    borderRadius: size.buttonBorderRadius,
  },
  listTitleContainer: { flexDirection: 'row', alignItems: 'center', marginBottom: 6 },
  listIcon: { width: 20, height: 20, marginRight: 4, tintColor: color.orange500 },
  listTitle: { ...typography.titleSecondary, color: color.gray800 },
  listCount: { ...typography.titleFourth, color: color.gray800 },

  postTitleContainer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingTop: size.blockVerticalPadding,
    paddingBottom: size.componentVerticalPadding,
    paddingHorizontal: size.pageHorizontalPadding,
    backgroundColor: color.background,
  },
  mainTitle: typography.titlePrimary,
  countText: { ...typography.bodySecondary, color: color.gray500 },

  filterTouchable: {
    marginRight: size.componentHorizontalPadding,
    borderRadius: size.buttonBorderRadius,
  },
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
