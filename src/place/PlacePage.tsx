import { useDeferredValue, useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { definePage } from '../core/definePage';
import { useNode } from '../core/useNode';
import { PostList } from '../post/PostList';
import { ActivityIndicatorLarge } from '../ui/ActivityIndicatorLarge';
import { headerHeight } from '../ui/measures';
import { placeMoreInfoBlock } from '../ui/styles/placeMoreInfoBlock';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import type { PostRecord } from '../util/records';
import { makePlacePage } from './makePlacePage';
import type { PlacePageNode } from './makePlacePage';
import { PHOTO_HEIGHT, PhotoRoom, usePhotoPager } from './photoPager';
import type { PhotoPager } from './photoPager';
import { PlaceBasicInfoView } from './PlaceBasicInfoView';
import { PlaceHeaderView } from './PlaceHeaderView';
import { PlaceHeadline } from './PlaceHeadline';
import { PlaceMoreInfoView } from './PlaceMoreInfoView';

/** Is it open, what does it cost, did anyone I trust like it? And the stars, a pin and the way there. */
function PlaceView({ page }: { page: PlacePageNode }) {
  const shown = useNode(page, whatShows);
  const pager = usePhotoPager(page);
  return (
    <View style={styles.page}>
      <PlaceHeaderView page={page} pager={pager} />
      {shown === 'nothing' && (
        <View style={styles.busy}>
          <ActivityIndicatorLarge color={color.gray500} />
        </View>
      )}
      {shown === 'headline' && (
        <View style={styles.headline}>
          <PlaceHeadline page={page} place={page.state.preview!} />
        </View>
      )}
      {shown === 'all' && <PlaceList page={page} pager={pager} />}
    </View>
  );
}

/** A page that slides in is drawn in part, so that it sets off at once and does not stumble. */
function whatShows({ loadingStatus, preview, place, hasLanded }: PlacePageNode['state']) {
  if (loadingStatus !== 'LOADING') return 'all';
  if (!preview) return 'nothing';
  return place || hasLanded ? 'all' : 'headline';
}

const NO_POSTS: PostRecord[] = [];

function PlaceList({ page, pager }: { page: PlacePageNode; pager: PhotoPager }) {
  // They begin far below, and are drawn when the first screen stands.
  const posts = useDeferredValue(
    useNode(page, state => state.posts),
    NO_POSTS,
  );
  // The next list begins at its top, and the photos above it must know.
  useLayoutEffect(() => () => page.scrollY.set(0), [page]);
  return (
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
  );
}

function NoPosts({ page }: { page: PlacePageNode }) {
  const isKnown = useNode(
    page,
    ({ loadingStatus, posts }) => loadingStatus === 'LOADED' && posts.length === 0,
  );
  return (
    <View style={[placeMoreInfoBlock.emptyContainer, styles.noPosts]}>
      {isKnown && <Text style={placeMoreInfoBlock.emptyInfoText}>아직 리뷰가 없어요</Text>}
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
  headline: { marginTop: PHOTO_HEIGHT },
  list: { marginTop: headerHeight },
  noPosts: { height: 120, backgroundColor: color.background },
});
