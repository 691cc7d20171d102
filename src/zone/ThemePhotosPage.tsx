/*
 * Shows the photos of a theme in a grid that is loaded page by page. The node fetches the first
 * page when it mounts, and further loads continue after the last photo loaded so far. View and
 * grid share the one list node, which also gives the title press its way to scroll back up.
 */
import { StyleSheet, View } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { makePagedList } from '../core/pagedList';
import { PhotosGrid } from '../ui/gallery/PhotosGrid';
import { scrollToTop } from '../ui/lists/scrollToTop';
import { NavigationHeader } from '../ui/navigation/NavigationHeader';
import { color } from '../ui/theme';
import { loadThemePhotos } from './themeQueries';
import type { ThemePhoto } from './themeQueries';

interface Props {
  themeEid: string;
  themeName: string;
}

const makeThemePhotosPage = ({ themeEid }: Props) => {
  const { actions } = nodeIndex;
  const eventParams = { theme_eid: themeEid };
  return createNode({
    state: {},
    photos: makePagedList<ThemePhoto>({
      id: ({ eid }) => eid,
      // On the first load there are no photos yet, so at(-1) is undefined and the query gets no
      // photo to continue from.
      load: loadedPhotos => loadThemePhotos(themeEid, loadedPhotos.at(-1)),
      // The length of the second argument picks the event: 0 logs data_loaded:theme_photos, and 30
      // would log data_loaded:theme_photos_more.
      onLoaded: (_received, { length }) =>
        actions.log(`data_loaded:theme_photos${length > 0 ? '_more' : ''}`, eventParams),
    }),

    componentDidMount() {
      actions.log('page_loaded', eventParams);
      void this.photos.fetch();
    },
  });
};

/** The page with one photo of each review of a theme. */
function ThemePhotosView({
  page,
  themeName,
}: Props & { page: ReturnType<typeof makeThemePhotosPage> }) {
  const { actions, routes } = nodeIndex;
  // Reads the current list when the title is pressed, not while rendering.
  const scrollUp = () => scrollToTop(page.photos.list.current);
  return (
    <View style={styles.page}>
      <NavigationHeader
        title={`${themeName} 사진`}
        onPressBack={() => actions.do(routes.back, 'button_pressed:back')}
        onPressTitle={() => actions.do(scrollUp, 'title_pressed:page_scroll_up')}
      />
      <PhotosGrid photos={page.photos} pressEvent="theme_photos:photo_pressed" />
    </View>
  );
}

export const ThemePhotosPage = definePage('ThemePhotosPage', makeThemePhotosPage, ThemePhotosView);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.gray200 } });
