/*
 * Shows menu photos in a horizontal strip and opens the photo viewer at the pressed one. Only the
 * first photo is measured, and the positions of the others are calculated from it. The viewer gets
 * these positions as origins, along with a caption that holds the date of the photo.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { screen } from '../platform/screen';
import { Photo } from '../ui/gallery/Photo';
import { PostPhotosView } from '../ui/gallery/PostPhotosView';
import { EdgeStrip } from '../ui/navigation/EdgeStrip';
import { placeMoreInfoBlock } from '../ui/styles/placeMoreInfoBlock';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { formatDateSimple } from '../util/dateTexts';
import { photosBoxGap } from '../util/photosBoxSizes';
import type { PlacePageRecord } from '../util/records';

type MenuPhoto = PlacePageRecord['photosMenu'][number];

/** Photos of the menu in a horizontal strip. The photo viewer shows their dates. */
export function PhotosBoxMenu({ photos }: { photos: MenuPhoto[] }) {
  const first = useRef<View>(null);

  function open(initialIndex: number) {
    // Measured at the moment of the press, so x already includes how far the strip is scrolled and
    // can be negative.
    first.current?.measureInWindow((x, y, width, height) => {
      nodeIndex.modal.openModalWithComponent(PostPhotosView, {
        post: null,
        photos,
        initialIndex,
        place: null,
        // The index can lie outside the list as far as the types know, so PhotoDate also accepts
        // undefined.
        renderCaption: index => <PhotoDate photo={photos[index]} />,
        // Photos beyond the right edge open from that edge.
        getBaseOrigin: index => ({
          x: Math.min(x + (width + photosBoxGap) * index, screen.width),
          y,
          width,
          height,
        }),
      });
    });
  }

  // The ref sits on the first wrapper only, and collapsable={false} keeps Android from flattening
  // that view away, which would leave nothing to measure. The calculated origins need equal photo
  // widths and the same photosBoxGap in the style as in open(). For example, with x = 16, a width
  // of 100 and a gap of 8, index 2 starts at 16 + 108 * 2 = 232.
  return (
    <EdgeStrip style={placeMoreInfoBlock.menuPhotosContainer} contentStyle={styles.photos}>
      {photos.map(({ uri }, index) => (
        <View key={uri} ref={index === 0 ? first : null} collapsable={false}>
          <Touchable
            aria-label={`메뉴 사진 ${index + 1}/${photos.length}`}
            onPress={event =>
              nodeIndex.actions.do(() => open(index), 'menu_photo:photo_pressed', {
                photo_no: index + 1,
                photos_count: photos.length,
                event,
              })
            }
          >
            <Photo uri={uri} style={placeMoreInfoBlock.menuPhoto} />
          </Touchable>
        </View>
      ))}
    </EdgeStrip>
  );
}

function PhotoDate({ photo }: { photo: MenuPhoto | undefined }) {
  // A photo without a post or a date gets an empty caption.
  const date = photo?.post?.createdAt;
  return <Text style={styles.date}>{date && formatDateSimple(date)}</Text>;
}

const styles = StyleSheet.create({
  photos: { gap: photosBoxGap },
  date: { ...typography.body, color: color.background },
});
