import { useCallback, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../../core/nodeIndex';
import type { PagedListNode } from '../../core/pagedList';
import { screen } from '../../platform/screen';
import { List } from '../lists/List';
import { PagedList } from '../lists/PagedList';
import { hairline, photoCellSize } from '../measures';
import { color } from '../theme';
import { Touchable } from '../Touchable';
import { Photo } from './Photo';
import { PhotosViewGallery } from './PhotosViewGallery';
import type { GalleryPhoto } from './PhotosViewGallery';

const COLUMNS = 3;
const ROW_HEIGHT = screen.width / COLUMNS;

/** The top of the photo's row, relative to the grid's content. */
const rowTop = (index: number) => Math.floor(index / COLUMNS) * ROW_HEIGHT;

interface Props<Cell extends GalleryPhoto> {
  photos: PagedListNode<Cell>;
  /** The name of the usage event for a press on a photo. */
  pressEvent: string;
}

/** A grid of photos with three columns. A tap opens them in full screen. */
export function PhotosGrid<Cell extends GalleryPhoto>({ photos, pressEvent }: Props<Cell>) {
  const grid = useRef<View>(null);

  const open = useCallback(
    (initialIndex: number) =>
      grid.current?.measureInWindow((x, y, _width, height) => {
        const list = photos.list.current;
        if (!list) return;
        /** The nearest scroll position at which the whole cell of the photo is visible. */
        const offsetFor = (index: number) =>
          Math.min(Math.max(list.offset(), rowTop(index) + ROW_HEIGHT - height), rowTop(index));
        nodeIndex.modal.openModalWithComponent(PhotosViewGallery, {
          photos: photos.state.entries,
          initialIndex,
          // The position of the cell after that scroll: the photo moves back there.
          indexWillUpdate: index => list.scrollTo(offsetFor(index)),
          getBaseOrigin: index => ({
            x: x + (index % COLUMNS) * ROW_HEIGHT + hairline,
            y: y + rowTop(index) - offsetFor(index) + hairline,
            width: photoCellSize,
            height: photoCellSize,
          }),
        });
      }),
    [photos],
  );
  const renderCell = useCallback(
    ({ uri }: GalleryPhoto, index: number) => (
      <Touchable
        aria-label={`사진 ${index + 1}`}
        style={styles.photo}
        onPress={() => nodeIndex.actions.do(() => open(index), pressEvent)}
      >
        <Photo uri={uri} style={{ width: photoCellSize, height: photoCellSize }} />
      </Touchable>
    ),
    [open, pressEvent],
  );

  return (
    <View ref={grid} style={styles.gallery} collapsable={false}>
      <PagedList node={photos}>
        {list => (
          <List {...list} row={renderCell} recycles columns={COLUMNS} rowHeight={ROW_HEIGHT} />
        )}
      </PagedList>
    </View>
  );
}

const styles = StyleSheet.create({
  photo: {
    alignItems: 'center',
    justifyContent: 'center',
    width: photoCellSize,
    height: photoCellSize,
    margin: hairline,
    backgroundColor: color.gray100,
  },
  gallery: { flex: 1 },
});
