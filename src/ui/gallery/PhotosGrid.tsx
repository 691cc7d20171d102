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

/** Where in the grid the photo's row begins. */
const top = (index: number) => Math.floor(index / COLUMNS) * ROW_HEIGHT;

interface Props<Cell extends GalleryPhoto> {
  photos: PagedListNode<Cell>;
  /** Names the press in usage events. */
  pressed: string;
}

/** Photos, three in a row. A tap opens them over the whole screen. */
export function PhotosGrid<Cell extends GalleryPhoto>({ photos, pressed }: Props<Cell>) {
  const grid = useRef<View>(null);

  const open = useCallback(
    (initialIndex: number) =>
      grid.current?.measureInWindow((x, y, _width, height) => {
        const list = photos.list.current;
        if (!list) return;
        /** How far the grid has to be scrolled for the photo's whole cell to show. */
        const offsetFor = (index: number) =>
          Math.min(Math.max(list.offset(), top(index) + ROW_HEIGHT - height), top(index));
        nodeIndex.modal.openModalWithComponent(PhotosViewGallery, {
          photos: photos.state.entries,
          initialIndex,
          // The photo goes back where its cell will be.
          indexWillUpdate: index => list.scrollTo(offsetFor(index)),
          getBaseOrigin: index => ({
            x: x + (index % COLUMNS) * ROW_HEIGHT + hairline,
            y: y + top(index) - offsetFor(index) + hairline,
            width: photoCellSize,
            height: photoCellSize,
          }),
        });
      }),
    [photos],
  );
  const cell = useCallback(
    ({ uri }: GalleryPhoto, index: number) => (
      <Touchable
        aria-label={`사진 ${index + 1}`}
        style={styles.photo}
        onPress={() => nodeIndex.actions.do(() => open(index), pressed)}
      >
        <Photo uri={uri} style={{ width: photoCellSize, height: photoCellSize }} />
      </Touchable>
    ),
    [open, pressed],
  );

  return (
    <View ref={grid} style={styles.gallery} collapsable={false}>
      <PagedList node={photos}>
        {list => <List {...list} row={cell} recycles columns={COLUMNS} rowHeight={ROW_HEIGHT} />}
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
