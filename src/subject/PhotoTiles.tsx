/*
 * Lays out photos as rows of pressable tiles. The caller decides the arrangement: it splits the
 * tiles into rows and marks which one stretches and which one carries the overlay, and nothing
 * here checks that the overlay is on the final tile. The overlay text is shared by the whole grid
 * and passed down to each tile.
 */
import { StyleSheet, View } from 'react-native';
import { Photo } from '../ui/gallery/Photo';
import { Icon } from '../ui/Icon';
import { placeMoreInfoBlock } from '../ui/styles/placeMoreInfoBlock';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import { Touchable } from '../ui/Touchable';

export interface Tile {
  uri: string;
  /** What the photo shows, such as "음식". */
  label?: string;
  /** Adds an overlay: this tile opens all photos. */
  isLast?: boolean;
  /** Fills the remaining width of the row. */
  isWide?: boolean;
  onPress: () => void;
}

interface Props {
  rows: Tile[][];
  /** The text of the last tile. */
  more?: string;
}

/** A grid of photos, of which the last one opens all. */
export const PhotoTiles = ({ rows, more = '전체보기' }: Props) => (
  <View style={styles.rows}>
    {rows.map((row, index) => (
      <View key={index} style={styles.row}>
        {row.map((tile, no) => (
          <PhotoTile key={no} more={more} {...tile} />
        ))}
      </View>
    ))}
  </View>
);

function PhotoTile(props: Tile & { more: string }) {
  const { uri, label, isLast = false, isWide = false, onPress, more } = props;
  // A label of "음식" is read out as "음식 사진". Without a label, trim removes the leading space and
  // leaves "사진".
  return (
    <Touchable
      aria-label={isLast ? '사진 전체보기' : `${label ?? ''} 사진`.trim()}
      style={[placeMoreInfoBlock.squareContainer, isWide && styles.wide]}
      pressedStyle={null}
      onPress={onPress}
    >
      <Photo uri={uri} style={placeMoreInfoBlock.photo} />
      {isLast && (
        <>
          <View style={placeMoreInfoBlock.overlay} />
          <View style={placeMoreInfoBlock.overlayMoreButton}>
            <Text style={placeMoreInfoBlock.overlayMoreButtonText}>{more}</Text>
            <Icon name="navigation/more_right" style={placeMoreInfoBlock.overlayMoreButtonIcon} />
          </View>
        </>
      )}
      {label !== undefined && (
        <View style={placeMoreInfoBlock.typeCapsule}>
          <Text style={placeMoreInfoBlock.typeCapsuleText}>{label}</Text>
        </View>
      )}
    </Touchable>
  );
}

/**
 * The radius and the clipping are on the whole grid, so just its outer corners are rounded, not
 * those between tiles.
 */
const styles = StyleSheet.create({
  rows: { gap: 4, borderRadius: 8, overflow: 'hidden', backgroundColor: color.background },
  row: { flexDirection: 'row', gap: 4 },
  wide: { flexGrow: 1 },
});
