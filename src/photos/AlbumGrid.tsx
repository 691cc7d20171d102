import { useMemo } from 'react';
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNode } from '../core/useNode';
import type { LibraryPhotoRecord } from '../platform/photoAlbums';
import { screen } from '../platform/screen';
import { ErrorViewHome } from '../ui/ErrorViewHome';
import { List } from '../ui/lists/List';
import { hairline, photoCellSize } from '../ui/measures';
import type { PhotoAlbums } from './makePhotoAlbums';

export type AlbumCell = LibraryPhotoRecord | 'camera';
const cellId = (cell: AlbumCell) => (cell === 'camera' ? cell : cell.identifier);

type ListProps = ComponentProps<typeof List<AlbumCell>>;

interface Props extends Pick<ListProps, 'row' | 'onEnd' | 'handle' | 'scrollEnabled'> {
  albums: PhotoAlbums;
}

/** A grid with the camera, followed by the photos of the selected album. */
export function AlbumGrid({ albums, ...list }: Props) {
  const { photos, loadingStatus } = useNode(albums);
  const cells = useMemo((): AlbumCell[] => ['camera', ...photos], [photos]);
  const hasFailed = loadingStatus === 'FAILED' || loadingStatus === 'NOT_ALLOWED';
  return (
    <List<AlbumCell>
      {...list}
      data={cells}
      id={cellId}
      columns={3}
      recycles
      rowHeight={photoCellSize + 2 * hairline}
      footer={
        <View style={styles.footer}>
          {hasFailed && (
            <ErrorViewHome
              errorType="사진을 불러올 수 없습니다"
              errorMessage=""
              retry={() => void albums.loadAlbum()}
            />
          )}
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({ footer: { paddingBottom: screen.bottomBarHeight } });
