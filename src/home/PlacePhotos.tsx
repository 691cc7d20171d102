import { useDeferredValue, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { placeIconImagesBackground } from '../img/placeTypePictures';
import { Photo } from '../ui/gallery/Photo';
import { Strip } from '../ui/lists/Strip';
import { expandedSearchItem } from '../ui/styles/expandedSearchItem';
import { size } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { MapPlaceRecord } from '../util/records';

/** This many tiles fill the screen's width. Strips with fewer photos are filled up with placeholders. */
const MIN_TILES = 4;
const VISIBLE_TILES = 5;

/** A place's photos in a horizontal strip. */
export function PlacePhotos({ place, onPress }: { place: MapPlaceRecord; onPress: () => void }) {
  const { defaultPhotos: photos, icon, name } = place;
  // Photos further right load at the first scroll: a list has many rows, and few of them are scrolled.
  const [hasScrolled, setHasScrolled] = useState(false);
  // The place can be read and pressed before its photos are rendered.
  const isRendered = useDeferredValue(true, false);
  if (photos.length === 0) return null;
  if (!isRendered) return <View style={expandedSearchItem.photosContainer} />;

  const placeholder = placeIconImagesBackground[icon] ?? placeIconImagesBackground['unknown']!;
  const tiles = Array.from({ length: Math.max(MIN_TILES, photos.length) }, (_, n) => photos[n]);
  return (
    <Strip
      style={expandedSearchItem.photosContainer}
      contentStyle={styles.content}
      onScroll={offset => offset > 0 && setHasScrolled(true)}
    >
      <Touchable aria-label={`${name} 사진`} style={styles.tiles} onPress={onPress}>
        {tiles.map((photo, n) => (
          <View key={n} style={[expandedSearchItem.photo, styles.tile]}>
            {photo ? (
              (n < VISIBLE_TILES || hasScrolled) && (
                <Photo uri={photo.uriSmallSquare} style={styles.photo} />
              )
            ) : (
              <Image
                source={placeholder}
                style={[expandedSearchItem.placeHolderSingle, styles.placeholder]}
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
  placeholder: { resizeMode: 'contain' },
});
