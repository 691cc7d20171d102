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
  /** Its number among the selected photos, from 1; 0 if it is not selected. */
  no?: number;
}

/** A photo of the phone in the grid, where it can be selected. */
export const PhotoThumbnailView = memo(function PhotoThumbnailView({
  photo,
  select,
  no = 0,
}: Props) {
  const kind = photo.mediaType === 'video' ? '동영상' : '사진';
  // Lets users of a screen reader tell the photos apart.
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
        style={[writePostPage.galleryImage, photo.mediaType !== 'image' && styles.unsupported]}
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

const styles = StyleSheet.create({ unsupported: { opacity: 0.5 } });
