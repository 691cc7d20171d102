/*
 * Lays out the photos of a post by the cells that `photosBoxCells` computes from their number, and
 * opens the full-screen viewer from a tapped cell. The box measures its place in the window at the
 * moment of the tap. The viewer gets a function that derives the place of each photo from it, so
 * that a photo can return to its thumbnail.
 */
import { memo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { nodeIndex } from '../../core/nodeIndex';
import type { PhotoRecord, PlaceRecord, PostRecord, UserRecord } from '../../util/records';
import { Photo } from './Photo';
import { photoInBox, photosBoxCells } from './photosBoxCells';
import { MorePhotos, photoCell } from './photoCell';
import { PhotoAuthor } from './PhotoViewer';
import { PostPhotosView } from './PostPhotosView';
import { Text } from '../Text';
import { color, typography } from '../theme';
import { Touchable } from '../Touchable';

interface PhotosBoxProps {
  post: Pick<PostRecord, 'eid'> | null;
  photos: readonly PhotoRecord[];
  place: Pick<PlaceRecord, 'name'> | null;
  user: Pick<UserRecord, 'login' | 'profileImageUrl'>;
  style?: StyleProp<ViewStyle>;
}

/** The photos of a post, below its text. A tap opens them in full screen. */
export const PhotosBox = memo(function PhotosBox(props: PhotosBoxProps) {
  const { post, photos, place, user, style } = props;
  const box = useRef<View>(null);
  const cells = photosBoxCells(photos.length);
  // Gives the box its height below: with a `top` of 200 and a `side` of 100 it is 300 high.
  // Without a cell nothing is rendered.
  const last = cells.at(-1);
  if (!last) return null;

  function open(initialIndex: number) {
    box.current?.measureInWindow((x, y) => {
      nodeIndex.modal.openModalWithComponent(PostPhotosView, {
        post,
        photos,
        initialIndex,
        place,
        // Takes no index, because all photos here share one author.
        renderCaption: () => (
          <PhotoAuthor photoUrl={user.profileImageUrl}>
            <Text style={styles.login} numberOfLines={1}>
              {user.login}
            </Text>
          </PhotoAuthor>
        ),
        // The viewer pages through all photos, so `index` can belong to one behind the last cell,
        // such as the seventh of nine.
        getBaseOrigin: index => photoInBox({ x, y }, photos.length, index),
      });
    });
  }

  return (
    <View ref={box} style={[{ height: last.top + last.side }, style]} collapsable={false}>
      {cells.map((cell, index) => (
        <Touchable
          key={index}
          aria-label={`사진 ${index + 1}/${photos.length}`}
          style={photoCell(cell)}
          pressedStyle={null}
          onPress={event => {
            nodeIndex.actions.log('post_photo:photo_pressed', {
              photo_no: index + 1,
              photos_count: photos.length,
              post_eid: post?.eid ?? null,
              event,
            });
            open(index);
          }}
        >
          <Photo uri={photos[index]!.uri} style={styles.photo} />
          {index === 4 && <MorePhotos count={photos.length - 5} />}
        </Touchable>
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  photo: { width: '100%', height: '100%' },
  login: { ...typography.body, flexShrink: 1, color: color.background },
});
