/*
 * Lays out a page of users: a header whose title scrolls the list to its top, and a paged list
 * that turns each record into a `UserRow`. The page node owns the loaded users and the list's ref,
 * while the button settings decide what a press in a row does. Unless a caller passes its own,
 * presses go to `follow` and `confirmUnfollow`.
 */
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { List } from '../ui/lists/List';
import { PagedList } from '../ui/lists/PagedList';
import { scrollToTop } from '../ui/lists/scrollToTop';
import { hairline } from '../ui/measures';
import { NavigationHeader } from '../ui/navigation/NavigationHeader';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import type { ListedUserRecord } from '../util/records';
import { confirmUnfollow, follow } from './following';
import type { UsersPageNode } from './makeUsersPage';
import { UserRow } from './UserRow';
import type { RowButton } from './UserRow';

interface Props {
  page: UsersPageNode;
  title: string;
  /** Needs a stable identity, since each row depends on it. */
  button?: RowButton;
  /** Shown if the list is empty. */
  empty?: string;
}

/** A page with a list of users, each with a button. By default, the buttons are for following. */
export function UsersView({ page, title, button = followButton, empty }: Props) {
  const { actions, routes } = nodeIndex;
  // The ref is read at the time of the press, because the list may not be mounted yet when this is
  // rendered.
  const scrollUp = () => scrollToTop(page.users.list.current);
  // Keeps the same function until the button changes. Spreading `button` hands its own callbacks
  // to the memoized rows, so these stay equal between renders too.
  const row = useCallback(
    (user: ListedUserRecord) => <UserRow user={user} {...button} />,
    [button],
  );
  return (
    <View style={styles.page}>
      <NavigationHeader
        title={title}
        onPressTitle={() => actions.do(scrollUp, 'title_pressed:page_scroll_up')}
        onPressBack={() => actions.do(routes.back, 'button_pressed:back')}
      />
      <PagedList node={page.users} empty={<Text style={styles.empty}>{empty}</Text>}>
        {list => <List {...list} row={row} separator={Line} />}
      </PagedList>
    </View>
  );
}

/**
 * Defined outside the component, so the default is the same object in every render and does not
 * defeat the `useCallback` above.
 */
const followButton: RowButton = {
  // Following starts at once, while unfollowing below first asks for confirmation.
  start: ({ eid }) =>
    nodeIndex.actions.do(() => void follow(eid), 'user_row:follow_button_pressed'),
  end: user =>
    nodeIndex.actions.do(() => confirmUnfollow(user), 'user_row:unfollow_button_pressed'),
};
/**
 * Also kept outside the component: a component created during rendering would be a new type each
 * time, and React would remount every separator.
 */
const Line = () => <View style={styles.line} />;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.gray100 },
  line: { height: hairline, backgroundColor: color.gray300 },
  empty: {
    ...typography.subPrimary,
    paddingTop: size.cardVerticalPadding,
    paddingHorizontal: size.pageHorizontalPadding,
    textAlign: 'center',
  },
});
