import { StyleSheet } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { Icon } from '../ui/Icon';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { albumName } from './makePhotoAlbums';
import type { PhotoAlbums } from './makePhotoAlbums';

interface Props {
  albums: PhotoAlbums;
  style: StyleProp<ViewStyle>;
}

/** Shows the name of the selected album, and lets the user select another. */
export function AlbumButton({ albums, style }: Props) {
  const selectedAlbum = useNode(albums, state => state.selectedAlbum);
  return (
    <Touchable
      style={[styles.button, style]}
      hitSlop={8}
      onPress={() => nodeIndex.actions.do(albums.showAlbums, 'select_pressed:photo_albums')}
    >
      <Text numberOfLines={1} allowFontScaling={false} style={typography.titlePrimary}>
        {albumName(selectedAlbum)}
      </Text>
      <Icon name="navigation/more_down_small" size={18} color={color.gray900} />
    </Touchable>
  );
}

const styles = StyleSheet.create({ button: { flexDirection: 'row', alignItems: 'center' } });
