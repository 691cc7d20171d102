/*
 * Shows the photos of a place as one grid per tab. The header stays outside the component that
 * reads the state, so the page can be closed while the photos load or after an error. That
 * component handles its cases in order: not loaded, no photos, and tabs.
 */
import { StyleSheet, View } from 'react-native';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { screen } from '../platform/screen';
import { PhotosGrid } from '../ui/gallery/PhotosGrid';
import { ScrollableTabView } from '../ui/lists/ScrollableTabView';
import { LoadingOrError } from '../ui/LoadingOrError';
import { NavigationHeader } from '../ui/navigation/NavigationHeader';
import { placeMoreInfoBlock } from '../ui/styles/placeMoreInfoBlock';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import { makePlacePhotosPage } from './makePlacePhotosPage';
import type { PlacePhotosPageNode } from './makePlacePhotosPage';

/** All photos of a place, in tabs by kind. */
function PlacePhotosView({ page }: { page: PlacePhotosPageNode }) {
  const { actions, routes } = nodeIndex;
  return (
    <View style={styles.page}>
      <NavigationHeader
        title="사진"
        style={styles.header}
        onPressClose={() => actions.do(routes.back, 'button_pressed:back')}
      />
      <Photos page={page} />
    </View>
  );
}

function Photos({ page }: { page: PlacePhotosPageNode }) {
  const { loadingStatus, errorMessage, tabs } = useNode(page);
  if (loadingStatus !== 'LOADED') {
    // Nothing waits for the promise here, as the result comes back through the state of the page.
    const retry = () => void page.refresh();
    return <LoadingOrError status={loadingStatus} errorMessage={errorMessage} retry={retry} />;
  }
  // Must come before the tab view, where a division by 0 tabs would make the width `Infinity`.
  if (tabs.length === 0) {
    return <Text style={[placeMoreInfoBlock.emptyInfoText, styles.empty]}>아직 사진이 없어요</Text>;
  }
  // The tabs share the width of the screen equally: 3 tabs on a screen 390 wide get 130 each.
  return (
    <ScrollableTabView
      tabs={tabs}
      tabWidth={screen.width / tabs.length}
      selectedIndex={page.firstIndex()}
      renderScene={index => (
        <PhotosGrid photos={tabs[index]!.photos} pressEvent="place_photos:photo_pressed" />
      )}
      onSceneFocused={page.tabSelected}
      maxToRenderUnfocusedScenes={0}
    />
  );
}

export const PlacePhotosPage = definePage('PlacePhotosPage', makePlacePhotosPage, PlacePhotosView);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background },
  header: { borderBottomWidth: 0 },
  empty: { marginTop: 40 },
});
