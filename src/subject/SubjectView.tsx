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
  /** In place of a missing photo, by the subject's `icon`. */
  pictures: Readonly<Record<string, ImageSourcePropType>>;
  /** The name, as the bar has it that stays at the top. */
  title: ReactElement;
  /** What people look for first. It stands before the page has slid in. */
  headline: ReactElement;
  /** The rest, above the reviews. */
  children: ReactNode;
}

/** A place or an item: its photos, what there is to know, and all reviews. */
export function SubjectView({ page, pictures, title, headline, children }: Props) {
  const shown = useNode(page, whatShows);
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

/** A page that slides in is drawn in part, so that it sets off at once and does not stumble. */
function whatShows({ loadingStatus, preview, subject, hasLanded }: SubjectPageNode['state']) {
  if (loadingStatus !== 'LOADING' || subject) return 'all';
  if (!preview) return 'nothing';
  return hasLanded ? 'all' : 'headline';
}

const NO_POSTS: PostRecord[] = [];

function Content({
  page,
  pager,
  children,
}: Pick<Props, 'page' | 'children'> & { pager: PhotoPager }) {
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
