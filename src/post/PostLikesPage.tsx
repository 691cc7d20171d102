import { createRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { newestQuestion } from '../core/lateAnswers';
import { userNews } from '../core/news';
import { nodeIndex } from '../core/nodeIndex';
import { failureOf } from '../core/QueryError';
import { upToDate } from '../core/upToDate';
import type { NewsOf } from '../core/upToDate';
import { useNode } from '../core/useNode';
import { confirmUnfollow, follow } from '../profile/following';
import { UserRow } from '../profile/UserRow';
import { afterSlide } from '../ui/afterSlide';
import { ErrorViewHome } from '../ui/ErrorViewHome';
import { List, scrollToTop } from '../ui/List';
import type { ListHandle } from '../ui/List';
import { hairline } from '../ui/measures';
import { NavigationHeader } from '../ui/NavigationHeader';
import { color } from '../ui/theme';
import { convertListedUser } from '../util/convertRecords';
import type { ListedUserRecord } from '../util/records';
import { loadLikers } from './postQueries';

interface Props {
  postEid: string;
}

interface State {
  /** "LOADING", "LOADED", or the type of the error. */
  loadingStatus: string;
  errorMessage: string;
  users: ListedUserRecord[];
}

const newsOfUsers: NewsOf<ListedUserRecord[]> = change =>
  userNews.hear(news =>
    change(users =>
      users.map(user => (user.eid === news.eid ? convertListedUser({ ...user, ...news }) : user)),
    ),
  );

export function makePostLikesPage({ postEid }: Props) {
  const { actions } = nodeIndex;
  const startLoad = newestQuestion();
  const state: State = { loadingStatus: 'LOADING', errorMessage: '', users: [] };
  return createNode({
    state,
    list: createRef<ListHandle>(),
    stopHearing: () => {},

    componentDidMount() {
      actions.log('page_loaded', { post_eid: postEid });
      this.stopHearing = newsOfUsers(update => this.setState({ users: update(this.state.users) }));
      void this.load();
    },
    componentWillUnmount() {
      this.stopHearing();
    },
    scrollUp(): boolean {
      return scrollToTop(this.list.current);
    },

    async load(): Promise<void> {
      const isWanted = startLoad();
      this.setState({ loadingStatus: 'LOADING' });
      try {
        const users = await upToDate(afterSlide(loadLikers(postEid)), newsOfUsers);
        if (!isWanted()) return;
        actions.log('data_loaded:liked_users', { post_eid: postEid, likes_count: users.length });
        this.setState({ loadingStatus: 'LOADED', users });
      } catch (error) {
        const { type, message } = failureOf(error);
        if (isWanted()) this.setState({ loadingStatus: type, errorMessage: message });
      }
    },
  });
}

function PostLikesView({ page }: { page: ReturnType<typeof makePostLikesPage> }) {
  const { actions, routes } = nodeIndex;
  const { loadingStatus, errorMessage, users } = useNode(page);
  return (
    <View style={styles.page}>
      <NavigationHeader
        title="좋아요"
        onPressTitle={() => actions.do(page.scrollUp, 'title_pressed:page_scroll_up')}
        onPressBack={() => actions.do(routes.back, 'button_pressed:back')}
      />
      {loadingStatus === 'LOADING' ? (
        <ActivityIndicator style={styles.busy} />
      ) : loadingStatus === 'LOADED' ? (
        <List data={users} id={idOf} row={row} separator={Line} handle={page.list} />
      ) : (
        <ErrorViewHome
          errorType={loadingStatus}
          errorMessage={errorMessage}
          retry={() => void page.load()}
        />
      )}
    </View>
  );
}

const idOf = ({ eid }: ListedUserRecord) => eid;
const open = (user: ListedUserRecord) =>
  nodeIndex.actions.do(
    () => nodeIndex.routes.showUserPage(user.eid, { user }),
    'user_row:user_pressed',
  );
const start = ({ eid }: ListedUserRecord) => void follow(eid);
const row = (user: ListedUserRecord) => (
  <UserRow user={user} onPress={open} start={start} end={confirmUnfollow} />
);
const Line = () => <View style={styles.line} />;

/** The people who like a review. */
export const PostLikesPage = definePage('PostLikesPage', makePostLikesPage, PostLikesView);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.gray100 },
  busy: { height: 60 },
  line: { height: hairline, backgroundColor: color.gray300 },
});
