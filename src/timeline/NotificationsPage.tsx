import { StyleSheet, View } from 'react-native';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { screen } from '../platform/screen';
import { List } from '../ui/lists/List';
import { ScrollableTabView } from '../ui/lists/ScrollableTabView';
import { LoadingOrError } from '../ui/LoadingOrError';
import { hairline } from '../ui/measures';
import { NavigationHeader } from '../ui/navigation/NavigationHeader';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import { localize } from '../util/localize';
import type { NotificationRecord } from '../util/records';
import { makeNotificationsPage, tabs } from './makeNotificationsPage';
import type { NotificationsPageNode } from './makeNotificationsPage';
import { NoticeRow } from './NoticeRow';
import { NotificationRow } from './NotificationRow';
import { usePullToRefresh } from './usePullToRefresh';

interface Props {
  page: NotificationsPageNode;
}

/** News of the service, then what others did about the viewer and the viewer's reviews. */
function NotificationsView({ page }: Props) {
  const hasNews = useNode(
    nodeIndex.notifications,
    ({ notices, notifications }) => notices.length + notifications.length > 0,
  );
  return (
    <View style={styles.page}>
      <NavigationHeader
        title={localize('notifications')('NOTIFICATIONS')}
        onPressTitle={() => nodeIndex.actions.do(page.scrollUp, 'title_pressed:page_scroll_up')}
        style={hasNews && styles.headerOverTabs}
      />
      {hasNews ? (
        <ScrollableTabView
          tabs={tabs}
          tabWidth={screen.width / tabs.length}
          selectedIndex={0}
          renderScene={index => (index === 0 ? <All page={page} /> : <Talk page={page} />)}
          onSceneFocused={() => {}}
          updateSelectedIndex={page.updateSelectedIndex}
        />
      ) : (
        <WithoutNews />
      )}
    </View>
  );
}

/** An empty list says so once the server has; a later load changes nothing in that. */
function WithoutNews() {
  const { notifications } = nodeIndex;
  const { hasLoaded, loadingStatus } = useNode(notifications);
  if (hasLoaded || loadingStatus === 'LOADED') return <NothingYet />;
  return <LoadingOrError status={loadingStatus} retry={notifications.fetchNotifications} />;
}

const NothingYet = () => <Text style={styles.empty}>아직 알림이 없습니다.</Text>;

function All({ page }: Props) {
  const { notifications } = nodeIndex;
  return (
    <List
      {...look}
      {...usePullToRefresh(notifications.fetchNewNotifications)}
      data={useNode(notifications, state => state.notifications)}
      header={<Notices />}
      keepsPosition
      handle={notifications.flatListRef}
      onScroll={page.look}
      onEnd={() => page.endReached(notifications.fetchMoreNotifications)}
    />
  );
}

/** Only what people have said to the viewer. */
function Talk({ page }: Props) {
  const { notifications } = nodeIndex;
  return (
    <List
      {...look}
      {...usePullToRefresh(notifications.fetchNewNotifications)}
      data={useNode(notifications, state => state.commentsAndMentions)}
      empty={<NothingYet />}
      handle={notifications.flatListCommentsAndMentionsRef}
      onEnd={() => page.endReached(notifications.fetchMoreCommentsAndMentions)}
    />
  );
}

function Notices() {
  const notices = useNode(nodeIndex.notifications, state => state.notices);
  return notices.map(notice => <NoticeRow key={`${notice.type}_${notice.eid}`} notice={notice} />);
}

const Line = () => <View style={styles.line} />;

const look = {
  id: ({ eid }: NotificationRecord) => eid,
  row: (notification: NotificationRecord) => <NotificationRow notification={notification} />,
  separator: Line,
  usualHeight: 86,
  endThreshold: 2,
};

export const NotificationsPage = definePage(
  'NotificationsPage',
  makeNotificationsPage,
  NotificationsView,
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.gray150 },
  headerOverTabs: { borderBottomWidth: 0 },
  empty: {
    ...typography.titleSecondary,
    paddingVertical: 40,
    color: color.gray700,
    textAlign: 'center',
  },
  line: { height: hairline, backgroundColor: color.gray300 },
});
