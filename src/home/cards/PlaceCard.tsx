import { memo } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { placeIconImagesBackground } from '../../img/placeTypePictures';
import { screen } from '../../platform/screen';
import { Photo } from '../../ui/gallery/Photo';
import { elevation, size } from '../../ui/theme';
import { Touchable } from '../../ui/Touchable';
import type { MapPlaceRecord } from '../../util/records';
import { openPlace } from '../openPlace';
import { PlaceSummary } from '../PlaceSummary';

interface Props {
  place: MapPlaceRecord;
  /** The number in the search results. */
  no?: number;
}

/** A place as a card over the map. All cards have the same height, so that nothing jumps during a swipe. */
export const PlaceCard = memo(function PlaceCard({ place, no }: Props) {
  return (
    <Touchable
      style={styles.card}
      pressedStyle={null}
      onPress={() => openPlace(place, 'search_place_card')}
    >
      <CardPhotos place={place} />
      <View style={styles.texts}>
        <PlaceSummary place={place} unknownCost="-" {...(no !== undefined && { no })} />
      </View>
    </Touchable>
  );
});

function CardPhotos({ place: { icon, defaultPhotos } }: { place: MapPlaceRecord }) {
  const placeholder = placeIconImagesBackground[icon] ?? placeIconImagesBackground['unknown']!;
  if (defaultPhotos.length === 0) {
    return (
      <View style={[styles.photos, styles.slot]}>
        <Image source={placeholder} style={[styles.placeholder, styles.single]} />
      </View>
    );
  }
  return (
    <View style={styles.photos}>
      {[0, 1, 2].map(n => (
        <View key={n} style={styles.slot}>
          {defaultPhotos[n] ? (
            <Photo uri={defaultPhotos[n].uriSmallSquare} style={styles.photo} />
          ) : (
            <Image source={placeholder} style={styles.placeholder} />
          )}
        </View>
      ))}
    </View>
  );
}

const UNIT = Math.round(screen.width * 0.28);

const styles = StyleSheet.create({
  card: { ...elevation.elevation4, borderRadius: size.cardBorderRadius },
  photos: {
    flexDirection: 'row',
    gap: 1,
    height: 0.75 * UNIT,
    borderTopLeftRadius: size.cardBorderRadius,
    borderTopRightRadius: size.cardBorderRadius,
    overflow: 'hidden',
  },
  slot: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#f0f0f0',
  },
  photo: { width: '100%', height: '100%' },
  placeholder: { width: 0.7 * UNIT, height: 0.525 * UNIT, resizeMode: 'contain' },
  single: { width: 0.8 * UNIT, height: 0.6 * UNIT },
  texts: { padding: size.componentHorizontalPadding },
});
