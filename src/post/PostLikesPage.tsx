import { StyleSheet, View } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { userNews } from '../core/news';
import { nodeIndex } from '../core/nodeIndex';
import { makePagedList } from '../core/pagedList';
import type { NewsOf } from '../core/upToDate';
import { confirmUnfollow, follow } from '../profile/following';
import { UserRow } from '../profile/UserRow';
import { List } from '../ui/List';
import { hairline } from '../ui/measures';
import { NavigationHeader } from '../ui/NavigationHeader';
import { PagedList } from '../ui/PagedList';
import { scrollToTop } from '../ui/scrollToTop';
import { color } from '../ui/theme';
import { convertListedUser } from '../util/convertRecords';
import type { ListedUserRecord } from '../util/records';
import { loadLikers } from './postQueries';

interface Props {
  postEid: string;
}

const newsOfUsers: NewsOf<ListedUserRecord[]> = change =>
  userNews.hear(news =>
    change(users =>
      users.map(user => (user.eid === news.eid ? convertListedUser({ ...user, ...news }) : user)),
    ),
  );

const makePostLikesPage = ({ postEid }: Props) =>
  createNode({
    state: {},
    users: makePagedList<ListedUserRecord>({
      id: ({ eid }) => eid,
      load: () => loadLikers(postEid),
      loaded: ({ length }) =>
        nodeIndex.actions.log('data_loaded:liked_users', {
          post_eid: postEid,
          likes_count: length,
        }),
      news: newsOfUsers,
    }),
    stopHearing: () => {},

    componentDidMount() {
      nodeIndex.actions.log('page_loaded', { post_eid: postEid });
      this.stopHearing = this.users.hearNews();
      void this.users.fetch();
    },
    componentWillUnmount() {
      this.stopHearing();
    },
    scrollUp(): boolean {
      return scrollToTop(this.users.list.current);
    },
  });

function PostLikesView({ page }: { page: ReturnType<typeof makePostLikesPage> }) {
  const { actions, routes } = nodeIndex;
  return (
    <View style={styles.page}>
      <NavigationHeader
        title="좋아요"
        onPressTitle={() => actions.do(page.scrollUp, 'title_pressed:page_scroll_up')}
        onPressBack={() => actions.do(routes.back, 'button_pressed:back')}
      />
      <PagedList node={page.users}>
        {({ onEnd: _allAreHere, ...list }) => <List {...list} row={row} separator={Line} />}
      </PagedList>
    </View>
  );
}

const open = (user: ListedUserRecord) =>
  nodeIndex.actions.do(
    () => nodeIndex.routes.showUserPage(user.eid, { user }),
    'user_row:user_pressed',
  );
const start = ({ eid }: ListedUserRecord) =>
  nodeIndex.actions.do(() => void follow(eid), 'user_row:follow_button_pressed');
const end = (user: ListedUserRecord) =>
  nodeIndex.actions.do(() => confirmUnfollow(user), 'user_row:unfollow_button_pressed');
const row = (user: ListedUserRecord) => (
  <UserRow user={user} onPress={open} start={start} end={end} />
);
const Line = () => <View style={styles.line} />;

/** The people who like a review. */
export const PostLikesPage = definePage('PostLikesPage', makePostLikesPage, PostLikesView);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.gray100 },
  line: { height: hairline, backgroundColor: color.gray300 },
});
