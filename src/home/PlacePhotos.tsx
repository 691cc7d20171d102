import { useDeferredValue, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { placeIconImagesBackground } from '../img/placeTypePictures';
import { Photo } from '../ui/gallery/Photo';
import { Strip } from '../ui/lists/Strip';
import { expandedSearchItem } from '../ui/styles/expandedSearchItem';
import { size } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { MapPlaceRecord } from '../util/records';

/** So many fill the screen's width; a strip is never shorter. */
const FEWEST = 4;
const VISIBLE = 5;

/** A place's photos in a row to push sideways. */
export function PlacePhotos({ place, onPress }: { place: MapPlaceRecord; onPress: () => void }) {
  const { defaultPhotos: photos, icon, name } = place;
  // A list has many rows and few people push one: the photos further right come when they do.
  const [isMoved, setMoved] = useState(false);
  // The place can be read and pressed before its photos are drawn.
  const isDrawn = useDeferredValue(true, false);
  if (photos.length === 0) return null;
  if (!isDrawn) return <View style={expandedSearchItem.photosContainer} />;

  const picture = placeIconImagesBackground[icon] ?? placeIconImagesBackground['unknown']!;
  const tiles = Array.from({ length: Math.max(FEWEST, photos.length) }, (_, n) => photos[n]);
  return (
    <Strip
      style={expandedSearchItem.photosContainer}
      contentStyle={styles.content}
      onScroll={offset => offset > 0 && setMoved(true)}
    >
      <Touchable aria-label={`${name} 사진`} style={styles.tiles} onPress={onPress}>
        {tiles.map((photo, n) => (
          <View key={n} style={[expandedSearchItem.photo, styles.tile]}>
            {photo ? (
              (n < VISIBLE || isMoved) && <Photo uri={photo.uriSmallSquare} style={styles.photo} />
            ) : (
              <Image
                source={picture}
                style={[expandedSearchItem.placeHolderSingle, styles.picture]}
              />
            )}
          </View>
        ))}
      </Touchable>
    </Strip>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: size.pageHorizontalPadding },
  tiles: { flexDirection: 'row', gap: 4 },
  tile: { marginRight: 0, overflow: 'hidden' },
  photo: { width: '100%', height: '100%' },
  picture: { resizeMode: 'contain' },
});
