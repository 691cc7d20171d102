/*
 * Wraps PhotoViewer for the photos of posts: it adds a caption, a button for sharing or saving,
 * and usage events for opening and closing. `photoParams` gives the opening event and the share
 * action the same description of a photo.
 */
import { useEffect, useEffectEvent } from 'react';
import type { ReactNode } from 'react';
import { nodeIndex } from '../../core/nodeIndex';
import type { PhotoRecord, PlaceRecord, PostRecord } from '../../util/records';
import { shareOrSavePhoto } from './photoActions';
import type { OriginRectangle } from './SlidePhoto';
import { PhotoMoreButton, PhotoViewer } from './PhotoViewer';

interface PostPhotosViewProps {
  post: Pick<PostRecord, 'eid'> | null;
  photos: readonly PhotoRecord[];
  initialIndex: number;
  place: Pick<PlaceRecord, 'name'> | null;
  /** The caption of a photo, such as its author. */
  renderCaption: (index: number) => ReactNode;
  getBaseOrigin: (index: number) => OriginRectangle;
  close: () => void;
}

/** Photos from posts in full screen. */
export function PostPhotosView(props: PostPhotosViewProps) {
  const { post, photos, initialIndex, place, renderCaption, getBaseOrigin, close } = props;
  const post_eid = post?.eid ?? null;
  // Counts from 1 for the logs: index 2 of 5 photos gives `photo_no` 3.
  const photoParams = (index: number) => ({
    photo_no: index + 1,
    photos_count: photos.length,
    post_eid,
  });
  // Reads the props without making them dependencies, so the effect runs once per mount and logs
  // the photo opened first, not later ones.
  const logOpened = useEffectEvent(() => {
    nodeIndex.actions.log('photo_slide:opened', photoParams(initialIndex));
  });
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
        // Reached from the close button alone, hence the fixed `method`.
        nodeIndex.actions.log('photo_slide:closed', { method: 'button', post_eid, event });
      }}
      renderBottomBar={index => (
        <>
          {renderCaption(index)}
          <PhotoMoreButton
            onPress={() => void shareOrSavePhoto(photos[index]!.uri, photoParams(index))}
          />
        </>
      )}
      close={close}
    />
  );
}
