import { StyleSheet } from 'react-native';
import { screen } from '../../platform/screen';
import { fixFontWeight } from '../fixFontWeight';
import { contentWidth, hairline } from '../measures';
import { color, size, typography } from '../theme';

/** A review: its author, text and photos, in a feed and on its own page. */
export const postBlock = StyleSheet.create({
  postPageOuterContainer: {
    marginTop: -hairline,
    paddingTop: 8,
    paddingHorizontal: size.pageHorizontalPadding,
    backgroundColor: color.background,
  },
  postRowOuterContainer: {
    paddingTop: 8,
    paddingHorizontal: size.pageHorizontalPadding,
    backgroundColor: color.background,
  },

  profileContainer: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingBottom: size.componentVerticalPadding - 6,
  },
  postPageUserHeader: { flexDirection: 'row', marginLeft: -4, padding: 4 },
  profileImage: { width: 50, height: 50, borderRadius: 25, backgroundColor: color.gray200 },
  profileTextContainer: { marginLeft: 8, marginRight: 4, overflow: 'hidden' },
  postRowProfileTextContainer: { marginLeft: 8, marginRight: 4, overflow: 'hidden' },
  userName: { ...typography.titleSecondary, top: 2, marginBottom: 8, color: color.gray800 },
  userLogin: { ...typography.bodyTertiary, ...fixFontWeight('500'), color: color.gray500 },
  postRowUserName: { ...typography.titleSecondary, marginBottom: 2, color: color.gray800 },
  postRowCreatedAt: { ...typography.bodyTertiary, ...fixFontWeight('500'), color: color.gray500 },

  postPageBody: {
    ...typography.body,
    marginTop: 4,
    marginBottom: size.componentVerticalPadding,
  },
  postRowBody: {
    ...typography.body,
    width: contentWidth,
    marginTop: 4,
    marginBottom: size.componentVerticalPadding,
  },
  moreButton: { ...typography.body, ...fixFontWeight('500'), color: color.gray500 },

  photosBox: { marginTop: 0, marginBottom: size.componentVerticalPadding },
  separator: {
    width: screen.width,
    height: size.blockVerticalMargin,
    backgroundColor: color.gray150,
  },
});
