/*
 * Builds the notifications page: a header above either tabbed lists or an empty state, depending
 * on whether the shared notifications node holds any entries. The lists use the same row settings
 * but take their data, list handle and loading of older entries from separate members of that
 * node. The page node adds what belongs to this page, such as scrolling up, the selected tab and
 * the handling of a reached end.
 */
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

/** The notifications tab: messages of the service, then notifications about the viewer. */
function NotificationsView({ page }: Props) {
  // Notices count too, so a single notice without any notification is enough to show the tabs.
  const hasEntries = useNode(
    nodeIndex.notifications,
    ({ notices, notifications }) => notices.length + notifications.length > 0,
  );
  // The tabs divide the screen width equally: at a width of 360, two tabs would get 180 each. The
  // header gives up its bottom border while tabs follow directly below it.
  return (
    <View style={styles.page}>
      <NavigationHeader
        title={localize('notifications')('NOTIFICATIONS')}
        onPressTitle={() => nodeIndex.actions.do(page.scrollUp, 'title_pressed:page_scroll_up')}
        style={hasEntries && styles.headerOverTabs}
      />
      {hasEntries ? (
        <ScrollableTabView
          tabs={tabs}
          tabWidth={screen.width / tabs.length}
          selectedIndex={0}
          renderScene={index =>
            index === 0 ? <All page={page} /> : <CommentsAndMentions page={page} />
          }
          onSceneFocused={() => {}}
          updateSelectedIndex={page.updateSelectedIndex}
        />
      ) : (
        <EmptyState />
      )}
    </View>
  );
}

/** "No notifications" is shown after the first successful load, and stays during later ones. */
function EmptyState() {
  const { notifications } = nodeIndex;
  // Once hasLoaded is set, a later request that is running or has failed no longer replaces the
  // empty text. Until then LoadingOrError shows the status and offers the retry.
  const { hasLoaded, loadingStatus } = useNode(notifications);
  if (hasLoaded || loadingStatus === 'LOADED') return <NoNotifications />;
  return <LoadingOrError status={loadingStatus} retry={notifications.fetchNotifications} />;
}

const NoNotifications = () => <Text style={styles.empty}>아직 알림이 없습니다.</Text>;

function All({ page }: Props) {
  const { notifications } = nodeIndex;
  // The notices are the header of this list and so scroll away with it. No empty text is given
  // here, because with notices alone the header already has content. Scrolling this list is also
  // what calls markSeen; the other tab does not do so.
  return (
    <List
      {...listProps}
      {...usePullToRefresh(notifications.fetchNewNotifications)}
      data={useNode(notifications, state => state.notifications)}
      header={<Notices />}
      keepsPosition
      handle={notifications.flatListRef}
      onScroll={page.markSeen}
      onEnd={() => page.endReached(notifications.fetchMoreNotifications)}
    />
  );
}

/** Only comments and mentions. */
function CommentsAndMentions({ page }: Props) {
  const { notifications } = nodeIndex;
  // A pull refreshes through the same request as the first tab, but older entries come from a
  // separate one, so this list can page on independently. It needs its own empty text, since the
  // tabs appear even when there are no comments or mentions.
  return (
    <List
      {...listProps}
      {...usePullToRefresh(notifications.fetchNewNotifications)}
      data={useNode(notifications, state => state.commentsAndMentions)}
      empty={<NoNotifications />}
      handle={notifications.flatListCommentsAndMentionsRef}
      onEnd={() => page.endReached(notifications.fetchMoreCommentsAndMentions)}
    />
  );
}

function Notices() {
  const notices = useNode(nodeIndex.notifications, state => state.notices);
  // The key joins type and eid, as in "announcement_7", so two notices of different types may
  // share an eid without clashing.
  return notices.map(notice => <NoticeRow key={`${notice.type}_${notice.eid}`} notice={notice} />);
}

const Separator = () => <View style={styles.separator} />;

/**
 * Kept outside the components so that both lists receive the same functions on every render. The
 * eid has to be unique within a list, as it identifies the row.
 */
const listProps = {
  id: ({ eid }: NotificationRecord) => eid,
  row: (notification: NotificationRecord) => <NotificationRow notification={notification} />,
  separator: Separator,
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
  separator: { height: hairline, backgroundColor: color.gray300 },
});
