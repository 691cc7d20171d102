import { StyleSheet, View } from 'react-native';
import { definePage } from '../core/definePage';
import { useNode } from '../core/useNode';
import { PostList } from '../post/PostList';
import { ActivityIndicatorLarge } from '../ui/ActivityIndicatorLarge';
import { headerHeight } from '../ui/measures';
import { placeMoreInfoBlock } from '../ui/styles/placeMoreInfoBlock';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import { makePlacePage } from './makePlacePage';
import type { PlacePageNode } from './makePlacePage';
import { PHOTO_HEIGHT, PhotoRoom, usePhotoPager } from './photoPager';
import { PlaceBasicInfoView } from './PlaceBasicInfoView';
import { PlaceHeaderView } from './PlaceHeaderView';
import { PlaceMoreInfoView } from './PlaceMoreInfoView';

/** Is it open, what does it cost, did anyone I trust like it? And the stars, a pin and the way there. */
function PlaceView({ page }: { page: PlacePageNode }) {
  const posts = useNode(page, state => state.posts);
  const isBlank = useNode(
    page,
    ({ preview, loadingStatus }) => preview === null && loadingStatus === 'LOADING',
  );
  const pager = usePhotoPager(page);
  return (
    <View style={styles.page}>
      <PlaceHeaderView page={page} pager={pager} />
      {isBlank ? (
        <View style={styles.busy}>
          <ActivityIndicatorLarge color={color.gray500} />
        </View>
      ) : (
        <PostList
          style={styles.list}
          data={posts}
          header={
            <>
              <PhotoRoom page={page} pager={pager} />
              <PlaceBasicInfoView page={page} />
              <PlaceMoreInfoView page={page} />
            </>
          }
          empty={<NoPosts page={page} />}
          onEnd={page.endReached}
          scrollY={page.scrollY}
          handle={page.list}
        />
      )}
    </View>
  );
}

function NoPosts({ page }: { page: PlacePageNode }) {
  const isLoaded = useNode(page, ({ loadingStatus }) => loadingStatus === 'LOADED');
  return (
    <View style={[placeMoreInfoBlock.emptyContainer, styles.noPosts]}>
      {isLoaded && <Text style={placeMoreInfoBlock.emptyInfoText}>아직 리뷰가 없어요</Text>}
    </View>
  );
}

export const PlacePage = definePage('PlacePage', makePlacePage, PlaceView, {
  hasLightClock: true,
  staysUnderKeyboard: true,
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background },
  busy: { flex: 1, alignItems: 'center', justifyContent: 'center', marginTop: PHOTO_HEIGHT },
  list: { marginTop: headerHeight },
  noPosts: { height: 120, backgroundColor: color.background },
});
