/*
 * Shows an item's photos in a grid that loads part by part. Mounting logs the page and fetches the
 * first part, which also brings the total count. The total is kept in the state of the page node,
 * where the title reads it and the list compares its length with it.
 */
import { StyleSheet, View } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { makePagedList } from '../core/pagedList';
import type { PagedListNode } from '../core/pagedList';
import { useNode } from '../core/useNode';
import { PhotosGrid } from '../ui/gallery/PhotosGrid';
import type { GalleryPhoto } from '../ui/gallery/PhotosViewGallery';
import { NavigationHeader } from '../ui/navigation/NavigationHeader';
import { color } from '../ui/theme';
import { loadMorePhotos, loadPhotos } from './itemQueries';

function makeItemPhotosPage({ itemEid }: { itemEid: string }) {
  const { actions } = nodeIndex;
  const eventParams = { item_eid: itemEid };
  // The callbacks refer to `page`, which is declared further down, so none of them may run before
  // that declaration has been reached.
  const photos: PagedListNode<GalleryPhoto> = makePagedList({
    id: ({ eid }) => eid,
    async load(loaded) {
      // The last loaded photo marks where the next part begins. An empty list means a first load,
      // which needs the query that also returns the total.
      const last = loaded.at(-1);
      if (last) return loadMorePhotos(itemEid, last);
      const first = await loadPhotos(itemEid);
      // Set before the photos are returned, because `isComplete` compares with it: 20 photos of 45
      // leave more to load, but against the initial 0 the list would already count as complete.
      page.setState({ photosCount: first.photosCount });
      return first.photos;
    },
    onLoaded: (_received, { length }) =>
      actions.log(`data_loaded:item_photos${length > 0 ? '_more' : ''}`, eventParams),
    isComplete: ({ length }) => length >= page.state.photosCount,
  });
  const page = createNode({
    state: { photosCount: 0 },
    photos,
    componentDidMount() {
      actions.log('page_loaded', eventParams);
      void photos.fetch();
    },
  });
  return page;
}

function ItemPhotosView({ page }: { page: ReturnType<typeof makeItemPhotosPage> }) {
  const { actions, routes } = nodeIndex;
  const { photosCount } = useNode(page);
  return (
    <View style={styles.page}>
      <NavigationHeader
        title={`사진 (${photosCount})`}
        onPressBack={() => actions.do(routes.back, 'button_pressed:back')}
      />
      <PhotosGrid photos={page.photos} pressEvent="item_photos:photo_pressed" />
    </View>
  );
}

export const ItemPhotosPage = definePage('ItemPhotosPage', makeItemPhotosPage, ItemPhotosView);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.background } });
