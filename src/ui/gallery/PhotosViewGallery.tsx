import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../../core/nodeIndex';
import type { PhotoRecord, PostRecord, UserRecord } from '../../util/records';
import { fixFontWeight } from '../fixFontWeight';
import { offerToSavePhoto } from './photoActions';
import type { OriginRectangle } from './SlidePhoto';
import { PhotoAuthor, PhotoMoreButton, PhotoViewer } from './PhotoViewer';
import type { PhotoViewerHandle } from './PhotoViewer';
import { Text } from '../Text';
import { color, typography } from '../theme';
import { Touchable } from '../Touchable';

/** A photo of a gallery, with the post that it comes from. The service's own have none. */
export interface GalleryPhoto extends PhotoRecord {
  eid: string;
  post: { eid: string; user: Pick<UserRecord, 'name' | 'profileImageThumbUrl'> } | null;
}

interface PhotosViewGalleryProps {
  photos: readonly GalleryPhoto[];
  initialIndex: number;
  getBaseOrigin?: (index: number) => OriginRectangle;
  origin?: OriginRectangle;
  /** Scrolls the gallery, so that the photo's cell is on screen when the photo goes back there. */
  indexWillUpdate?: (index: number) => void;
  updateIndex?: (index: number) => void;
  post?: Pick<PostRecord, 'eid'>;
  close: () => void;
}

const nowhere = { x: 0, y: 0, width: 0, height: 0 };

/** The photos of a gallery over the whole screen; each leads to its post. */
export function PhotosViewGallery({ origin = nowhere, post, ...props }: PhotosViewGalleryProps) {
  const { photos } = props;
  const viewer = useRef<PhotoViewerHandle>(null);
  const shown = useRef(props.initialIndex);

  function showPost(index: number, leave: () => void) {
    const source = photos[index]!.post;
    if (!source) return;
    leave();
    nodeIndex.routes.showPostPage(source.eid);
  }

  return (
    <PhotoViewer
      getBaseOrigin={() => origin}
      {...props}
      ref={viewer}
      coverColor="#000"
      updateIndex={index => {
        shown.current = index;
        props.updateIndex?.(index);
      }}
      onPress={() => showPost(shown.current, () => viewer.current?.leave())}
      renderBottomBar={index => {
        const { uri, post: source } = photos[index]!;
        return (
          <>
            <View style={styles.author}>
              {source && (
                <Touchable onPress={() => showPost(index, () => viewer.current?.close())}>
                  <PhotoAuthor photoUrl={source.user.profileImageThumbUrl}>
                    <Text style={styles.text} numberOfLines={1}>
                      <Text style={styles.name}>{source.user.name}</Text>님의 리뷰
                    </Text>
                  </PhotoAuthor>
                </Touchable>
              )}
            </View>
            <PhotoMoreButton
              onPress={() => {
                const post_eid = post?.eid ?? null;
                const params = { photo_no: index + 1, photos_count: photos.length, post_eid };
                offerToSavePhoto(uri, params);
              }}
            />
          </>
        );
      }}
    />
  );
}

const styles = StyleSheet.create({
  author: { flexShrink: 1 },
  text: { ...typography.subPrimary, flexShrink: 1, color: color.background },
  name: fixFontWeight('700'),
});
