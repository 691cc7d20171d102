import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { List } from '../ui/List';
import { hairline } from '../ui/measures';
import { NavigationHeader } from '../ui/NavigationHeader';
import { PagedList } from '../ui/PagedList';
import { color } from '../ui/theme';
import type { ListedUserRecord } from '../util/records';
import { confirmUnfollow, follow } from './following';
import type { UsersPageNode } from './makeUsersPage';
import { UserRow } from './UserRow';

/** People, each with a button to follow. */
export function UsersView({ page, title }: { page: UsersPageNode; title: string }) {
  const { actions, routes } = nodeIndex;
  const { updateUserStatus } = page;
  const row = useCallback(
    (user: ListedUserRecord) => (
      <UserRow
        user={user}
        onPress={({ eid }) =>
          actions.do(
            () => routes.showUserPage(eid, { user, updateUserStatus }),
            'user_row:user_pressed',
          )
        }
        start={start}
        end={end}
      />
    ),
    [actions, routes, updateUserStatus],
  );
  return (
    <View style={styles.page}>
      <NavigationHeader
        title={title}
        onPressTitle={() => actions.do(page.scrollUp, 'title_pressed:page_scroll_up')}
        onPressBack={() => actions.do(routes.back, 'button_pressed:back')}
      />
      <PagedList node={page.users}>
        {list => <List {...list} row={row} separator={Line} />}
      </PagedList>
    </View>
  );
}

const start = ({ eid }: ListedUserRecord) =>
  nodeIndex.actions.do(() => void follow(eid), 'user_row:follow_button_pressed');
const end = (user: ListedUserRecord) =>
  nodeIndex.actions.do(() => confirmUnfollow(user), 'user_row:unfollow_button_pressed');
const Line = () => <View style={styles.line} />;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.gray100 },
  line: { height: hairline, backgroundColor: color.gray300 },
});
