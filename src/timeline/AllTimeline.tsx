/*
 * Shows the feed below the chips that select it. The timeline node holds the posts and their
 * loading status, and the status decides between a placeholder, the list and an error with a
 * retry. The chips stay on screen in all three cases, so another feed can be chosen while one
 * loads or after it failed.
 */
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { PostList } from '../post/PostList';
import { ErrorViewHome } from '../ui/ErrorViewHome';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import { AllTimelineHeader } from './AllTimelineHeader';
import { FeedTypeChips } from './FeedTypeChips';
import { LoadingFeed } from './LoadingFeed';
import type { TimelinePageNode } from './makeTimelinePage';
import { ZoneUsers } from './RecommendedUsers';
import { usePullToRefresh } from './usePullToRefresh';

interface Props {
  page: TimelinePageNode;
}

/** The feed of a zone, of everybody, or about items. */
export function AllTimeline({ page }: Props) {
  return (
    <View style={{ flex: 1 }}>
      <FeedTypeChips />
      <Feed page={page} />
    </View>
  );
}

function Feed({ page }: Props) {
  const { timeline } = nodeIndex;
  const status = useNode(timeline, state => state.allPostsLoadingStatus);
  const message = useNode(timeline, state => state.allPostsErrorStatusMessage);
  // A feed whose loading has not begun looks the same as one that is loading, so nothing jumps
  // when the request starts.
  if (status === 'NOT_LOADED' || status === 'LOADING') return <LoadingFeed />;
  if (status === 'LOADED') return <Posts page={page} />;
  // The remaining statuses are errors, and the status itself tells the view which one.
  return <ErrorViewHome errorType={status} errorMessage={message} retry={retry} />;
}

/**
 * Outside the component, so the error view gets the same function on each render.
 */
const retry = () => nodeIndex.timeline.loadAllPosts();

/**
 * These elements are made once, so React sees the same ones when the list renders again. NoPosts
 * has to stay a function declaration: it is used here before its definition, which would throw for
 * a const.
 */
const header = <AllTimelineHeader />;
const zoneUsers = <ZoneUsers />;
const noPosts = <NoPosts />;
/** The recommended users come after the first two posts. */
const USERS_AT = 2;

function Posts({ page }: Props) {
  const { timeline } = nodeIndex;
  const posts = useNode(timeline, state => state.allPosts);
  // With users, their block goes before the post at index 2. A feed of two posts or fewer has no
  // such post, so blockBefore is undefined, just as it is without users.
  const hasUsers = useNode(timeline, state => state.allRecommendedUsers.length > 0);
  return (
    <PostList
      {...usePullToRefresh(timeline.fetchNewAllPosts)}
      data={posts}
      header={header}
      empty={noPosts}
      block={zoneUsers}
      blockBefore={hasUsers ? posts[USERS_AT]?.eid : undefined}
      keepsPosition
      onEnd={() => page.endReached(timeline.fetchMoreAllPosts)}
      onViewable={timeline.postsShown}
      handle={timeline.allPostsListRef}
    />
  );
}

/** Shown if the feed has no posts. */
function NoPosts() {
  return <Text style={styles.noPosts}>아직 리뷰가 없어요</Text>;
}

const styles = StyleSheet.create({
  noPosts: {
    ...typography.body,
    paddingVertical: 40,
    color: color.gray700,
    textAlign: 'center',
  },
});
