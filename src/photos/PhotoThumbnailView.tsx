import { memo } from 'react';
import type { LibraryPhotoRecord } from '../platform/photoAlbums';
import { Photo } from '../ui/Photo';
import { writePostPage } from '../ui/styles/writePostPage';
import { Touchable } from '../ui/Touchable';

interface Props {
  photo: LibraryPhotoRecord;
  select: (photo: LibraryPhotoRecord) => void;
}

/** A photo of the phone, in the grid to choose from. */
export const PhotoThumbnailView = memo(function PhotoThumbnailView({ photo, select }: Props) {
  return (
    <Touchable
      aria-label="사진"
      style={writePostPage.gallaryImageTouchableHighlight}
      onPress={() => select(photo)}
    >
      <Photo uri={photo.image.uri} style={writePostPage.gallaryImage} />
    </Touchable>
  );
});
