import { StyleSheet } from 'react-native';
import { fixFontWeight } from '../fixFontWeight';
import { color, size, typography } from '../theme';

/** A row in the list of notifications. Avatars and names look as in `userBlock`. */
export const notificationBlock = StyleSheet.create({
  outerContainer: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingVertical: size.componentVerticalPadding,
    paddingHorizontal: size.pageHorizontalPadding,
  },
  iconContainer: { alignItems: 'center', justifyContent: 'center', width: 48, height: 48 },
  textInlineContainer: { ...typography.body, flex: 1, minWidth: 0 },
  highlighted: { ...typography.body, ...fixFontWeight('700') },
  subText: { ...typography.body, color: color.gray700 },
  timestampText: { ...typography.bodySecondary, color: color.gray600 },
  postPhotoPreview: {
    width: 62,
    height: 62,
    borderRadius: size.photoBorderRadius,
    backgroundColor: color.gray200,
  },
});
