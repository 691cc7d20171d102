import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { Icon } from '../ui/Icon';
import { Photo } from '../ui/Photo';
import { placeMoreInfoBlock } from '../ui/styles/placeMoreInfoBlock';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { PlacePageRecord } from '../util/records';
import type { PhotoKind } from './placeQueries';

interface Tile {
  kind: PhotoKind;
  label: string;
  uri: string;
}

/** Which tiles are wide, by how many kinds there are: so each row is full. */
const WIDE = [[], [0], [], [1, 2]];

/** One photo of each kind, and one that leads to all of them. */
export function PhotoGalleryBlock({ place }: { place: PlacePageRecord }) {
  const { photosFood, photosInterior, photosExterior } = place;
  const kinds: Tile[] = [
    { kind: 'food' as const, label: '음식', photo: photosFood[0] },
    { kind: 'interior' as const, label: '실내', photo: photosInterior[0] },
    { kind: 'exterior' as const, label: '외부', photo: photosExterior[0] },
  ].flatMap(({ photo, ...tile }) => (photo ? [{ ...tile, uri: photo.uri }] : []));
  const cover = photosFood[1]?.uri ?? kinds[0]?.uri;
  if (cover === undefined) return null;

  const tiles: Tile[] = [...kinds, { kind: 'all', label: '전체보기', uri: cover }];
  const rows = tiles.length > 3 ? [tiles.slice(0, 2), tiles.slice(2)] : [tiles];
  return (
    <View style={styles.rows}>
      {rows.map((row, index) => (
        <View key={index} style={styles.row}>
          {row.map(tile => (
            <PhotoTile
              key={tile.kind}
              tile={tile}
              isWide={WIDE[kinds.length]!.includes(tiles.indexOf(tile))}
              press={() => nodeIndex.routes.showPlacePhotos(place.eid, tile.kind)}
            />
          ))}
        </View>
      ))}
    </View>
  );
}

interface TileProps {
  tile: Tile;
  isWide: boolean;
  press: () => void;
}

function PhotoTile({ tile: { kind, label, uri }, isWide, press }: TileProps) {
  return (
    <Touchable
      aria-label={kind === 'all' ? '사진 전체보기' : `${label} 사진`}
      style={[placeMoreInfoBlock.squareContainer, isWide && styles.wide]}
      pressedStyle={null}
      onPress={press}
    >
      <Photo uri={uri} style={placeMoreInfoBlock.photo} />
      {kind === 'all' ? (
        <>
          <View style={placeMoreInfoBlock.overlay} />
          <View style={placeMoreInfoBlock.overlayMoreButton}>
            <Text style={placeMoreInfoBlock.overlayMoreButtonText}>{label}</Text>
            <Icon name="navigation/more_right" style={placeMoreInfoBlock.overlayMoreButtonIcon} />
          </View>
        </>
      ) : (
        <View style={placeMoreInfoBlock.typeCapsule}>
          <Text style={placeMoreInfoBlock.typeCapsuleText}>{label}</Text>
        </View>
      )}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  rows: { gap: 4, borderRadius: 8, overflow: 'hidden', backgroundColor: color.background },
  row: { flexDirection: 'row', gap: 4 },
  wide: { flexGrow: 1 },
});
