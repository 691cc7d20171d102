/*
 * Picks the view of the followings feed from the state of the shared timeline node: a loading
 * indicator, an error view with a retry, an empty state or the list of posts. The loading status
 * is checked before emptiness, so an empty array counts as following nobody only once a load has
 * succeeded. The timeline node holds the data and does the fetching, while the page node receives
 * scroll events and decides about loading more at the end of the list.
 */
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { PostList } from '../post/PostList';
import { ErrorViewHome } from '../ui/ErrorViewHome';
import { ScrollView } from '../ui/lists/ScrollView';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import { LoadingFeed } from './LoadingFeed';
import type { TimelinePageNode } from './makeTimelinePage';
import { FollowingsUsers } from './RecommendedUsers';
import { usePullToRefresh } from './usePullToRefresh';
import { ZoneStrip } from './ZoneStrip';

interface Props {
  page: TimelinePageNode;
}

/** The posts of the users whom the viewer follows, the newest first. */
export function FollowingsTimeline({ page }: Props) {
  const { timeline } = nodeIndex;
  const status = useNode(timeline, state => state.followingsPostsLoadingStatus);
  const message = useNode(timeline, state => state.followingsPostsErrorStatusMessage);
  // Only emptiness matters here; Posts subscribes to the array itself.
  const isEmpty = useNode(timeline, state => state.followingsPosts.length === 0);
  if (status === 'LOADING') return <LoadingFeed />;
  // Every status besides LOADING and LOADED is handed on as the error type, so a status newly
  // added to the node would show up here as an error.
  if (status !== 'LOADED') {
    return <ErrorViewHome errorType={status} errorMessage={message} retry={retry} />;
  }
  return isEmpty ? <NoFollowings /> : <Posts page={page} />;
}

/** Also repeats the other requests of the app's start, which have failed together with the feed. */
function retry() {
  const { timeline, items, notifications, login } = nodeIndex;
  timeline.fetchFollowingsPosts();
  // User items are requested only for a logged-in user, while the other two requests go out in
  // either case.
  if (login.state.user) items.fetchUserItems();
  notifications.fetchNotifications();
}

/**
 * Created once for the module, so PostList gets the identical element on each render of Posts.
 */
const recommendedUsers = <FollowingsUsers title="사용자 추천" />;
const zoneStrip = <ZoneStrip />;

function Posts({ page }: Props) {
  const { timeline } = nodeIndex;
  const posts = useNode(timeline, state => state.followingsPosts);
  // PostList wants the eid of a post rather than a position, so the index is translated below:
  // with index 3 the block is tied to posts[3]. An index past the end gives undefined, as does an
  // empty list of users.
  const usersIndex = useNode(timeline, state => state.followingsRecommendedUsersIndex);
  const hasUsers = useNode(timeline, state => state.followingsRecommendedUsers.length > 0);
  return (
    <PostList
      {...usePullToRefresh(timeline.fetchNewFollowingsPosts)}
      data={posts}
      header={zoneStrip}
      block={recommendedUsers}
      blockBefore={hasUsers ? posts[usersIndex]?.eid : undefined}
      keepsPosition
      onEnd={() => page.endReached(timeline.fetchMoreFollowingsPosts)}
      onScroll={page.followingsScrolled}
      onViewable={timeline.postsShown}
      handle={timeline.followingsPostsListRef}
    />
  );
}

/**
 * One flag controls both the hint and the cards, so the invitation to follow someone never stands
 * there without users to follow.
 */
function NoFollowings() {
  const hasUsers = useNode(
    nodeIndex.timeline,
    state => state.followingsRecommendedUsers.length > 0,
  );
  return (
    <ScrollView>
      <ZoneStrip />
      <View style={styles.noFollowings}>
        <Text style={styles.text}>아직 팔로우하는 사용자가 없습니다.</Text>
        {hasUsers && <Text style={styles.text}>추천 사용자를 팔로우해보세요!</Text>}
      </View>
      {hasUsers && <FollowingsUsers />}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  noFollowings: { paddingTop: 40, paddingBottom: 16 },
  text: { ...typography.body, color: color.gray800, textAlign: 'center' },
});
