import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LibraryPhotoRecord } from '../platform/photoAlbums';
import { Photo } from '../ui/gallery/Photo';
import { writePostPage } from '../ui/styles/writePostPage';
import { Text } from '../ui/Text';
import { Touchable } from '../ui/Touchable';
import { formatDateTimeSimple } from '../util/dateTexts';

interface Props {
  photo: LibraryPhotoRecord;
  select: (photo: LibraryPhotoRecord) => void;
  /** Its number among the chosen ones, from 1; 0 for none. */
  no?: number;
}

/** A photo of the phone, in the grid to choose from. */
export const PhotoThumbnailView = memo(function PhotoThumbnailView({
  photo,
  select,
  no = 0,
}: Props) {
  const kind = photo.mediaType === 'video' ? '동영상' : '사진';
  // Tells the photos apart for a screen reader.
  const takenAt = photo.takenAt && formatDateTimeSimple(new Date(photo.takenAt));
  return (
    <Touchable
      aria-label={takenAt ? `${kind} ${takenAt}` : kind}
      aria-selected={no > 0}
      style={writePostPage.galleryImageTouchableHighlight}
      onPress={() => select(photo)}
    >
      <Photo
        uri={photo.image.uri}
        style={[writePostPage.galleryImage, photo.mediaType !== 'image' && styles.unusable]}
      />
      {no > 0 && (
        <View style={writePostPage.imageSelectedBubble}>
          <Text allowFontScaling={false} style={writePostPage.imageSelectedBubbleText}>
            {no}
          </Text>
        </View>
      )}
    </Touchable>
  );
});

const styles = StyleSheet.create({ unusable: { opacity: 0.5 } });
