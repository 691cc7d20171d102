import { StyleSheet, View } from 'react-native';
import { Icon } from '../ui/Icon';
import { Photo } from '../ui/Photo';
import { placeMoreInfoBlock } from '../ui/styles/placeMoreInfoBlock';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import { Touchable } from '../ui/Touchable';

export interface Tile {
  uri: string;
  /** What the photo shows: "음식". */
  label?: string;
  /** Lies under a veil and leads to all photos. */
  isLast?: boolean;
  /** Takes what room the others of its row leave. */
  isWide?: boolean;
  press: () => void;
}

/** A few photos that lead to all. */
export const PhotoTiles = ({ rows }: { rows: Tile[][] }) => (
  <View style={styles.rows}>
    {rows.map((row, index) => (
      <View key={index} style={styles.row}>
        {row.map((tile, no) => (
          <PhotoTile key={no} {...tile} />
        ))}
      </View>
    ))}
  </View>
);

function PhotoTile({ uri, label, isLast = false, isWide = false, press }: Tile) {
  return (
    <Touchable
      aria-label={isLast ? '사진 전체보기' : `${label ?? ''} 사진`.trim()}
      style={[placeMoreInfoBlock.squareContainer, isWide && styles.wide]}
      pressedStyle={null}
      onPress={press}
    >
      <Photo uri={uri} style={placeMoreInfoBlock.photo} />
      {isLast && (
        <>
          <View style={placeMoreInfoBlock.overlay} />
          <View style={placeMoreInfoBlock.overlayMoreButton}>
            <Text style={placeMoreInfoBlock.overlayMoreButtonText}>전체보기</Text>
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

const styles = StyleSheet.create({
  rows: { gap: 4, borderRadius: 8, overflow: 'hidden', backgroundColor: color.background },
  row: { flexDirection: 'row', gap: 4 },
  wide: { flexGrow: 1 },
});
