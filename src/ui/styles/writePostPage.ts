import { StyleSheet } from 'react-native';
import { hairline, photoCellSize } from '../measures';
import { color, size, typography } from '../theme';

/** The page for writing a review: text, photos and the bar of actions. Also the grid for selecting photos. */
export const writePostPage = StyleSheet.create({
  textInput: {
    ...typography.body,
    paddingTop: 0,
    paddingHorizontal: size.pageHorizontalPadding,
    paddingBottom: size.cardVerticalPadding,
  },
  photosContainer: {
    paddingHorizontal: size.pageHorizontalPadding,
    paddingBottom: size.componentVerticalPadding,
  },
  placeOrItemEmbeddedCardContainer: {
    paddingHorizontal: size.pageHorizontalPadding,
    paddingBottom: size.cardVerticalPadding,
  },

  actionButtonsContainer: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 56,
    paddingLeft: 8,
    paddingRight: 12,
    backgroundColor: color.background,
    borderTopWidth: hairline,
    borderBottomWidth: hairline,
    borderColor: color.gray400,
  },
  actionButtonTouchableHighlight: { padding: 8, borderRadius: 4, overflow: 'hidden' },
  actionButtonInnerContainer: { flexDirection: 'row', alignItems: 'center' },
  actionButtonText: { ...typography.titleSecondary, color: color.orange500 },

  galleryImageTouchableHighlight: {
    width: photoCellSize,
    height: photoCellSize,
    margin: hairline,
    overflow: 'hidden',
  },
  galleryImage: {
    width: photoCellSize,
    height: photoCellSize,
    backgroundColor: color.gray100,
    overflow: 'hidden',
  },
  galleryIconImage: {
    alignItems: 'center',
    justifyContent: 'center',
    width: photoCellSize,
    height: photoCellSize,
    margin: hairline,
    backgroundColor: color.gray100,
  },
  cameraIcon: { width: 40, height: 40, tintColor: color.orange600 },
  imageSelectedBubble: {
    position: 'absolute',
    top: 8,
    right: 6,
    alignItems: 'center',
    justifyContent: 'center',
    width: 24,
    height: 24,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: '#fff',
    backgroundColor: color.orange600,
  },
  imageSelectedBubbleText: { ...typography.titleTertiary, color: '#fff' },
});
