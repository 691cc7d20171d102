import { useDeferredValue, useLayoutEffect } from 'react';
import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ImageSourcePropType } from 'react-native';
import { useNode } from '../core/useNode';
import { PostList } from '../post/PostList';
import { ActivityIndicatorLarge } from '../ui/ActivityIndicatorLarge';
import { DeferredRender } from '../ui/DeferredRender';
import { headerHeight } from '../ui/measures';
import { placeMoreInfoBlock } from '../ui/styles/placeMoreInfoBlock';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import type { PostRecord } from '../util/records';
import type { SubjectPageNode } from './makeSubjectPage';
import { PHOTO_HEIGHT, PhotoTouchArea, usePhotoPager } from './photoPager';
import type { PhotoPager } from './photoPager';
import { SubjectHeaderView } from './SubjectHeaderView';

interface Props {
  page: SubjectPageNode;
  /** Shown if there is no photo, by the subject's `icon`. */
  pictures: Readonly<Record<string, ImageSourcePropType>>;
  /** The name, as shown in the bar at the top. */
  title: ReactElement;
  /** The name and score. Rendered even before the page transition has ended. */
  headline: ReactElement;
  /** The other sections, above the reviews. */
  children: ReactNode;
}

/** The page of a place or item, with its photos, details and reviews. */
export function SubjectView({ page, pictures, title, headline, children }: Props) {
  const shown = useNode(page, visibleContent);
  const pager = usePhotoPager(page);
  return (
    <View style={styles.page}>
      <SubjectHeaderView page={page} pager={pager} pictures={pictures} title={title} />
      {shown === 'nothing' && (
        <View style={styles.busy}>
          <ActivityIndicatorLarge color={color.gray500} />
        </View>
      )}
      {shown === 'headline' && <View style={styles.headline}>{headline}</View>}
      {shown === 'all' && (
        <Content page={page} pager={pager}>
          {headline}
          {children}
        </Content>
      )}
    </View>
  );
}

/**
 * During the page transition only the headline is rendered, to start quickly and keep the animation smooth.
 */
function visibleContent({
  loadingStatus,
  preview,
  subject,
  isTransitionDone,
}: SubjectPageNode['state']) {
  if (loadingStatus !== 'LOADING' || subject) return 'all';
  if (!preview) return 'nothing';
  return isTransitionDone ? 'all' : 'headline';
}

const NO_POSTS: PostRecord[] = [];

function Content({
  page,
  pager,
  children,
}: Pick<Props, 'page' | 'children'> & { pager: PhotoPager }) {
  // Deferred, since they start below the first screen.
  const posts = useDeferredValue(
    useNode(page, state => state.posts),
    NO_POSTS,
  );
  // The next list starts at its top, so reset the position that the photos follow.
  useLayoutEffect(() => () => page.scrollY.set(0), [page]);
  return (
    <PostList
      style={styles.list}
      data={posts}
      header={
        <>
          <PhotoTouchArea page={page} pager={pager} />
          {children}
        </>
      }
      empty={<NoPosts page={page} />}
      onEnd={page.endReached}
      scrollY={page.scrollY}
      handle={page.list}
    />
  );
}

function NoPosts({ page }: { page: SubjectPageNode }) {
  const isKnown = useNode(
    page,
    ({ loadingStatus, posts }) => loadingStatus === 'LOADED' && posts.length === 0,
  );
  return (
    <View style={[placeMoreInfoBlock.emptyContainer, styles.noPosts]}>
      {isKnown && (
        <DeferredRender>
          <Text style={placeMoreInfoBlock.emptyInfoText}>아직 리뷰가 없어요</Text>
        </DeferredRender>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background },
  busy: { flex: 1, alignItems: 'center', justifyContent: 'center', marginTop: PHOTO_HEIGHT },
  headline: { marginTop: PHOTO_HEIGHT },
  list: { marginTop: headerHeight },
  noPosts: { height: 120, backgroundColor: color.background },
});
