/*
 * Feeds one post's photos, place and author to PhotoViewer and logs how they are viewed. Opening
 * is logged after mount and closing on a press of the close button, while the more button hands a
 * photo to shareOrSavePhoto. The opening event and the sharing call take their parameters from the
 * same helper, so both count photos alike.
 */
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import type { PhotoRecord, PlaceRecord, PostRecord, UserRecord } from '../util/records';
import { shareOrSavePhoto } from './photoActions';
import type { OriginRectangle } from './SlidePhoto';
import { PhotoAuthor, PhotoMoreButton, PhotoViewer } from './PhotoViewer';
import { Text } from './Text';
import { color, typography } from './theme';

export interface PostPhotosViewProps {
  post: Pick<PostRecord, 'eid'> | null;
  photos: readonly PhotoRecord[];
  /**
   * Zero-based position in photos.
   */
  initialIndex: number;
  place: Pick<PlaceRecord, 'name'> | null;
  user: Pick<UserRecord, 'login' | 'profileImageUrl'>;
  getBaseOrigin: (index: number) => OriginRectangle;
  close: () => void;
}

/** A post's photos over the whole screen. */
export function PostPhotosView(props: PostPhotosViewProps) {
  const { post, photos, initialIndex, place, user, getBaseOrigin, close } = props;
  const post_eid = post?.eid ?? null;
  // Turns a zero-based index into a position that counts from 1: index 0 of 3 photos gives
  // photo_no 1 and photos_count 3. With no post, post_eid is null.
  const about = (index: number) => ({
    photo_no: index + 1,
    photos_count: photos.length,
    post_eid,
  });
  const logOpened = useEffectEvent(() => {
    nodeIndex.actions.log('photo_slide:opened', about(initialIndex));
  });
  // Being an effect event, logOpened needs no place in the dependency list, so a later change of
  // photos or initialIndex does not log another opening.
  useEffect(() => logOpened(), []);

  return (
    <PhotoViewer
      photos={photos}
      initialIndex={initialIndex}
      getBaseOrigin={getBaseOrigin}
      coverColor="#fff"
      title={place?.name}
      showsPosition
      onClosePressed={event => {
        // This only logs; the close callback is passed to the viewer separately.
        nodeIndex.actions.log('photo_slide:closed', { method: 'button', post_eid, event });
      }}
      renderBottomBar={index => (
        <>
          <PhotoAuthor photoUrl={user.profileImageUrl}>
            <Text style={styles.login} numberOfLines={1}>
              {user.login}
            </Text>
          </PhotoAuthor>
          <PhotoMoreButton
            onPress={() => void shareOrSavePhoto(photos[index]!.uri, about(index))}
          />
        </>
      )}
      close={close}
    />
  );
}

const styles = StyleSheet.create({
  login: { ...typography.body, flexShrink: 1, color: color.background },
});
