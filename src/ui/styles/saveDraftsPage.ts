import { StyleSheet } from 'react-native';
import { hairline } from '../measures';
import { color, size, typography } from '../theme';

/** The reviews one has begun to write. */
export const saveDraftsPage = StyleSheet.create({
  pageContainer: { flex: 1, backgroundColor: color.gray200 },

  savedItemContainer: {
    paddingVertical: size.componentVerticalPadding,
    paddingHorizontal: size.pageHorizontalPadding,
    backgroundColor: color.background,
    borderBottomWidth: hairline,
    borderBottomColor: color.gray400,
  },
  savedItem: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    paddingBottom: size.componentVerticalPadding,
  },
  itemText: { ...typography.body, flex: 1 },
  photoContainer: {
    width: 64,
    height: 64,
    marginLeft: 8,
    borderRadius: size.photoBorderRadius,
    overflow: 'hidden',
  },
  photo: { width: 64, height: 64 },
  overlayPhotosCountContainer: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    paddingVertical: 3,
    paddingHorizontal: 6,
    borderTopLeftRadius: 8,
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
    overflow: 'hidden',
  },
  overlayPhotosCount: { ...typography.subSecondary, color: '#fff' },
});
