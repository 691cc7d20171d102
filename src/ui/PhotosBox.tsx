import { memo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import type { PhotoRecord, PlaceRecord, PostRecord, UserRecord } from '../util/records';
import { fixFontWeight } from './fixFontWeight';
import { hairline } from './measures';
import { Photo } from './Photo';
import { photosBoxCells } from './photosBoxCells';
import type { PhotosBoxCell } from './photosBoxCells';
import { PhotoAuthor } from './PhotoViewer';
import { PostPhotosView } from './PostPhotosView';
import { Text } from './Text';
import { color, size, typography } from './theme';
import { Touchable } from './Touchable';

export interface PhotosBoxProps {
  post: Pick<PostRecord, 'eid'> | null;
  photos: readonly PhotoRecord[];
  place: Pick<PlaceRecord, 'name'> | null;
  user: Pick<UserRecord, 'login' | 'profileImageUrl'>;
  style?: StyleProp<ViewStyle>;
}

/** The photos of a post under its text. A tap opens them over the whole screen. */
export const PhotosBox = memo(function PhotosBox(props: PhotosBoxProps) {
  const { post, photos, place, user, style } = props;
  const box = useRef<View>(null);
  const cells = photosBoxCells(photos.length);
  const last = cells.at(-1);
  if (!last) return null;

  function open(initialIndex: number) {
    box.current?.measureInWindow((x, y) => {
      const getBaseOrigin = (index: number) => {
        const { left, top, side } = cells[index] ?? last!;
        const photoSide = side - 2 * hairline;
        return {
          x: x + left + hairline,
          y: y + top + hairline,
          width: photoSide,
          height: photoSide,
        };
      };
      nodeIndex.modal.openModalWithComponent(PostPhotosView, {
        post,
        photos,
        initialIndex,
        place,
        renderCaption: () => (
          <PhotoAuthor photoUrl={user.profileImageUrl}>
            <Text style={styles.login} numberOfLines={1}>
              {user.login}
            </Text>
          </PhotoAuthor>
        ),
        getBaseOrigin,
      });
    });
  }

  return (
    <View ref={box} style={[{ height: last.top + last.side }, style]} collapsable={false}>
      {cells.map((cell, index) => (
        <Touchable
          key={index}
          aria-label={`사진 ${index + 1}/${photos.length}`}
          style={[styles.cell, placeOf(cell)]}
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
          {index === 4 && photos.length > 5 && (
            <Text style={styles.overflowed}>+{photos.length - 5}</Text>
          )}
        </Touchable>
      ))}
    </View>
  );
});

function placeOf({ left, top, side, corners }: PhotosBoxCell): ViewStyle {
  const radius = (corner: PhotosBoxCell['corners'][number]) =>
    corners.includes(corner) ? size.photoBorderRadius : 0;
  return {
    left,
    top,
    width: side,
    height: side,
    borderTopLeftRadius: radius('topLeft'),
    borderTopRightRadius: radius('topRight'),
    borderBottomLeftRadius: radius('bottomLeft'),
    borderBottomRightRadius: radius('bottomRight'),
  };
}

const styles = StyleSheet.create({
  cell: {
    position: 'absolute',
    overflow: 'hidden',
    borderWidth: hairline,
    borderColor: color.gray200,
    backgroundColor: color.gray200,
  },
  photo: { width: '100%', height: '100%' },
  login: { ...typography.body, flexShrink: 1, color: color.background },
  overflowed: {
    ...fixFontWeight('700'),
    position: 'absolute',
    top: '50%',
    right: 0,
    left: 0,
    marginTop: -18,
    fontSize: 24,
    color: '#fff',
    textAlign: 'center',
    textShadowColor: 'rgba(0, 0, 0, 0.75)',
    textShadowOffset: { width: 0, height: 0 },
    textShadowRadius: 8,
  },
});
