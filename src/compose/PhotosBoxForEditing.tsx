/*
 * Lays out the review's uploaded and newly selected photos as one box of square cells. A press on
 * a photo measures the box on the screen and opens PhotosEditor with both lists, and the editor
 * reports back through the composer's photosUpdated.
 */
import { memo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { dismissKeyboard } from '../platform/keyboard';
import { os } from '../platform/os';
import { Photo } from '../ui/gallery/Photo';
import { MorePhotos, photoCell } from '../ui/gallery/photoCell';
import { photoInBox, photosBoxCells } from '../ui/gallery/photosBoxCells';
import { Icon } from '../ui/Icon';
import { color } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { Composer } from './makeComposer';
import { PhotosEditor } from './PhotosEditor';

interface Props {
  composer: Composer;
}

/** The photos of the review being written. Each has a delete button; a tap opens the editor. */
export const PhotosBoxForEditing = memo(function PhotosBoxForEditing({ composer }: Props) {
  const { deselectPhotoByIndex, photosUpdated, continueWriting } = composer;
  const uploadedPhotos = useNode(composer, state => state.uploadedPhotos);
  const selectedPhotos = useNode(composer, state => state.selectedPhotos);
  const box = useRef<View>(null);
  // Uploaded photos come first, and the indexes used for deleting and opening count through this
  // joined list. With 2 uploaded and 3 selected, index 3 is the second selected photo.
  const photos = [...uploadedPhotos, ...selectedPhotos];
  const cells = photosBoxCells(photos.length);
  const last = cells.at(-1);
  // The last cell also gives the box its height, so without photos there is nothing to draw. This
  // return must stay below the hooks, whose order may not change between renders.
  if (!last) return null;

  function open(initialIndex: number) {
    dismissKeyboard();
    // Measured at the press because scrolling moves the box. The view is marked as not collapsable
    // so that it exists natively and can be measured.
    box.current?.measureInWindow((x, y) => {
      nodeIndex.modal.openModalWithComponent(PhotosEditor, {
        initialPhotos: { uploadedPhotos, selectedPhotos },
        initialIndex,
        // The editor passes its own count, as removing photos there changes the layout and so the
        // position of a given index.
        getBaseOrigin: (count, index) => photoInBox({ x, y }, count, index),
        photosUpdated,
        continueWriting: os === 'ios' ? continueWriting : () => {},
      });
    });
  }

  return (
    <View ref={box} style={{ height: last.top + last.side }} collapsable={false}>
      {cells.map((cell, index) => {
        // Relies on photosBoxCells giving no more cells than there are photos. With 7 photos, the
        // cell at index 4 also carries a count of 2.
        const { uri } = photos[index]!.image;
        const label = `사진 ${index + 1}/${photos.length}`;
        return (
          <View key={uri} style={photoCell(cell)}>
            <Touchable
              aria-label={label}
              style={styles.photo}
              pressedStyle={null}
              onPress={() => open(index)}
            >
              <Photo uri={uri} style={styles.photo} />
            </Touchable>
            {index === 4 && <MorePhotos count={photos.length - 5} />}
            <Touchable
              aria-label={`${label} 삭제`}
              style={styles.remove}
              onPress={() => deselectPhotoByIndex(index)}
            >
              <View style={styles.cross}>
                <Icon name="action/delete_round" size={24} color={color.gray800} />
              </View>
            </Touchable>
          </View>
        );
      })}
    </View>
  );
});

const styles = StyleSheet.create({
  photo: { width: '100%', height: '100%' },
  remove: {
    position: 'absolute',
    top: 0,
    right: 0,
    alignItems: 'center',
    justifyContent: 'center',
    width: 30,
    height: 30,
  },
  /** Keeps the icon visible on dark photos. */
  cross: { borderRadius: 12, backgroundColor: color.background },
});
