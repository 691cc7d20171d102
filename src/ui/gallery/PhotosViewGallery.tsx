/*
 * Shows gallery photos in a PhotoViewer and leads from a photo to its post. The owner's props pass
 * straight through, and this component adds a tap on the photo, a link with the post's author and
 * a button for saving. Both ways to the post go through `showPost` and differ in how the viewer
 * ends: the tap on the photo removes it at once, the link lets the photo move back.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../../core/nodeIndex';
import type { PhotoRecord, UserRecord } from '../../util/records';
import { fixFontWeight } from '../fixFontWeight';
import { offerToSavePhoto } from './photoActions';
import type { OriginRectangle } from './SlidePhoto';
import { PhotoAuthor, PhotoMoreButton, PhotoViewer } from './PhotoViewer';
import type { PhotoViewerHandle } from './PhotoViewer';
import { Text } from '../Text';
import { color, typography } from '../theme';
import { Touchable } from '../Touchable';

/** A photo of a gallery and the post that it belongs to. Photos of the service itself have no post. */
export interface GalleryPhoto extends PhotoRecord {
  eid: string;
  /**
   * If null, the bottom bar has no author link and a tap on the photo does nothing.
   */
  post: { eid: string; user: Pick<UserRecord, 'name' | 'profileImageThumbUrl'> } | null;
}

interface PhotosViewGalleryProps {
  photos: readonly GalleryPhoto[];
  initialIndex: number;
  getBaseOrigin: (index: number) => OriginRectangle;
  /** Scrolls the gallery to the photo's cell, because the photo moves back there when it closes. */
  indexWillUpdate?: (index: number) => void;
  close: () => void;
}

/** The photos of a gallery in full screen. Each one links to its post. */
export function PhotosViewGallery(props: PhotosViewGalleryProps) {
  const { photos } = props;
  const viewer = useRef<PhotoViewerHandle>(null);

  function showPost(index: number, endViewer: () => void) {
    const { post } = photos[index]!;
    if (!post) return;
    // Comes after the check, so that a photo without a post leaves the viewer open. The post page
    // is requested right away, without waiting for the end of a closing animation.
    endViewer();
    nodeIndex.routes.showPostPage(post.eid);
  }

  return (
    <PhotoViewer
      {...props}
      ref={viewer}
      coverColor="#000"
      onPress={index => showPost(index, () => viewer.current?.leave())}
      renderBottomBar={index => {
        const { uri, post } = photos[index]!;
        // The wrapper stays even without an author: the bar spreads its children apart, and a lone
        // button would move to the left.
        return (
          <>
            <View style={styles.author}>
              {post && (
                <Touchable onPress={() => showPost(index, () => viewer.current?.close())}>
                  <PhotoAuthor photoUrl={post.user.profileImageThumbUrl}>
                    <Text style={styles.text} numberOfLines={1}>
                      <Text style={styles.name}>{post.user.name}</Text>님의 리뷰
                    </Text>
                  </PhotoAuthor>
                </Touchable>
              )}
            </View>
            <PhotoMoreButton
              onPress={() =>
                offerToSavePhoto(uri, {
                  photo_no: index + 1,
                  photos_count: photos.length,
                  post_eid: null,
                })
              }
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
