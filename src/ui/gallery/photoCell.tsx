import { StyleSheet } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { fixFontWeight } from '../fixFontWeight';
import { hairline } from '../measures';
import { Text } from '../Text';
import { color, size } from '../theme';
import type { PhotosBoxCell } from './photosBoxCells';

/** The style of a photo's cell in a `PhotosBox`. */
export function photoCell({ left, top, side, corners }: PhotosBoxCell): StyleProp<ViewStyle> {
  const radius = (corner: PhotosBoxCell['corners'][number]) =>
    corners.includes(corner) ? size.photoBorderRadius : 0;
  return [
    styles.cell,
    {
      left,
      top,
      width: side,
      height: side,
      borderTopLeftRadius: radius('topLeft'),
      borderTopRightRadius: radius('topRight'),
      borderBottomLeftRadius: radius('bottomLeft'),
      borderBottomRightRadius: radius('bottomRight'),
    },
  ];
}

/** The number of photos that are not shown, on top of the last visible one. */
export const MorePhotos = ({ count }: { count: number }) =>
  count > 0 && (
    <Text pointerEvents="none" style={styles.more}>
      +{count}
    </Text>
  );

const styles = StyleSheet.create({
  cell: {
    position: 'absolute',
    overflow: 'hidden',
    borderWidth: hairline,
    borderColor: color.gray200,
    backgroundColor: color.gray200,
  },
  more: {
    ...fixFontWeight('700'),
    position: 'absolute',
    top: '50%',
    right: 0,
    left: 0,
    marginTop: -18,
    fontSize: 24,
    color: '#fff',
    textAlign: 'center',
    textShadowColor: 'rgba(0, 0, 0, 0.75)',
    textShadowOffset: { width: 0, height: 0 },
    textShadowRadius: 8,
  },
});
