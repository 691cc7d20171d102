import { StyleSheet } from 'react-native';
import { hairline, photoCellSize } from '../measures';
import { color } from '../theme';

/** Photos, three in a row across the screen. */
export const placePhotosPage = StyleSheet.create({
  gallary: { flex: 1 },
  photo: {
    alignItems: 'center',
    justifyContent: 'center',
    width: photoCellSize,
    height: photoCellSize,
    margin: hairline,
    backgroundColor: color.gray100,
  },
});
