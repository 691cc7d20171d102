import { StyleSheet, View } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { makePagedList } from '../core/pagedList';
import { useNode } from '../core/useNode';
import { PhotosGrid } from '../ui/gallery/PhotosGrid';
import type { GalleryPhoto } from '../ui/gallery/PhotosViewGallery';
import { NavigationHeader } from '../ui/navigation/NavigationHeader';
import { color } from '../ui/theme';
import { loadMorePhotos, loadPhotos } from './itemQueries';

function makeItemPhotosPage({ itemEid }: { itemEid: string }) {
  const { actions } = nodeIndex;
  const about = { item_eid: itemEid };
  const count = createNode({ state: { photosCount: 0 } });
  return {
    count,
    photos: makePagedList<GalleryPhoto>({
      id: ({ eid }) => eid,
      async load(held) {
        const last = held.at(-1);
        if (last) return loadMorePhotos(itemEid, last);
        const { photos, photosCount } = await loadPhotos(itemEid);
        count.setState({ photosCount });
        return photos;
      },
      loaded: (_received, { length }) =>
        actions.log(`data_loaded:item_photos${length > 0 ? '_more' : ''}`, about),
      isWhole: ({ length }) => length >= count.state.photosCount,
    }),

    componentDidMount() {
      actions.log('page_loaded', about);
      void this.photos.fetch();
    },
  };
}

/** All photos that people took of an item. */
function ItemPhotosView({ page }: { page: ReturnType<typeof makeItemPhotosPage> }) {
  const { actions, routes } = nodeIndex;
  const photosCount = useNode(page.count, state => state.photosCount);
  return (
    <View style={styles.page}>
      <NavigationHeader
        title={`사진 (${photosCount})`}
        onPressBack={() => actions.do(routes.back, 'button_pressed:back')}
      />
      <PhotosGrid photos={page.photos} pressed="item_photos:photo_pressed" />
    </View>
  );
}

export const ItemPhotosPage = definePage('ItemPhotosPage', makeItemPhotosPage, ItemPhotosView);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.background } });
