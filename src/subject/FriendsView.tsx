/*
 * Shows a page with a tab for each group of friends and the list of the selected one. The page's
 * node holds the selected mode and the counts, and each tab brings its title, its texts and the
 * node of its own paged list. A press on a title calls `page.select`; the view then finds the tab
 * of the new mode and mounts its list. `PagedList` passes list props to a render function, which
 * adds the rows and a header with the count. A press on a row leads to that user's page.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { Avatar } from '../ui/Avatar';
import { Icon } from '../ui/Icon';
import { fixFontWeight } from '../ui/fixFontWeight';
import { List } from '../ui/lists/List';
import { hairline, headerHeight, headerTop } from '../ui/measures';
import { PagedList } from '../ui/lists/PagedList';
import { RatingCapsule } from '../ui/ratings/RatingCapsule';
import { userBlock } from '../ui/styles/userBlock';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { Friend, FriendsPageNode, FriendsTab } from './makeFriendsPage';

/** The friends who rated a place or item, and those who have pinned or saved it. */
export function FriendsView({ page }: { page: FriendsPageNode }) {
  const { mode, counts } = useNode(page);
  // Relies on a tab for whichever mode the node can take. Without a match, destructuring undefined
  // would throw.
  const { order, empty, friends } = page.tabs.find(tab => tab.mode === mode)!;
  // The key gives each mode its own `PagedList`: a switch mounts a new one instead of handing
  // another node to the old one, so no state inside it carries over. A count that is missing for
  // the mode appears as "0명".
  return (
    <View style={styles.page}>
      <Header page={page} />
      <PagedList key={mode} node={friends} empty={<Text style={styles.empty}>{empty}</Text>}>
        {list => (
          <List
            {...list}
            row={friendRow}
            header={
              <View style={styles.about}>
                <Text style={styles.count}>{counts[mode] ?? 0}명</Text>
                <Text style={styles.order}>{order}</Text>
              </View>
            }
          />
        )}
      </PagedList>
    </View>
  );
}

/**
 * Doesn't read the mode itself, as each `TabTitle` follows the node on its own.
 */
function Header({ page }: { page: FriendsPageNode }) {
  return (
    <View style={styles.header}>
      <Touchable
        aria-label="뒤로"
        style={styles.back}
        pressedStyle={styles.backPressed}
        hitSlop={8}
        onPress={nodeIndex.routes.back}
      >
        <Icon name="navigation/back" size={24} color={color.gray500} />
      </Touchable>
      <View role="tablist" style={styles.tabs}>
        {page.tabs.map(tab => (
          <TabTitle key={tab.mode} tab={tab} page={page} />
        ))}
      </View>
    </View>
  );
}

function TabTitle({ tab, page }: { tab: FriendsTab; page: FriendsPageNode }) {
  // Compares within the selector, so on a switch the result changes just for the tab that is left
  // and the one that is entered.
  const isSelected = useNode(page, ({ mode }) => mode === tab.mode);
  // The selected tab is disabled, so pressing it again doesn't call `page.select`.
  return (
    <Touchable
      role="tab"
      aria-selected={isSelected}
      disabled={isSelected}
      hitSlop={8}
      style={[styles.tab, isSelected && styles.selected]}
      onPress={() => page.select(tab.mode)}
    >
      <Text allowFontScaling={false} style={[styles.title, isSelected && styles.selectedTitle]}>
        {tab.title}
      </Text>
    </Touchable>
  );
}

/**
 * Stands outside the component to stay the same function between renders. An inline arrow would
 * hand `List` a new `row` each time.
 */
const friendRow = (friend: Friend) => <FriendRow friend={friend} />;

/**
 * `memo` compares `friend` by identity, so a change becomes visible only if it arrives as a new
 * object, not as a mutation of the old one.
 */
const FriendRow = memo(function FriendRow({ friend }: { friend: Friend }) {
  const { actions, routes } = nodeIndex;
  // A friend without a `mode` gets no capsule. The defaults turn missing ratings into null for
  // `RatingCapsule`.
  const { user, mode, rating = null, ratingOld = null } = friend;
  const show = () => routes.showUserPage(user.eid, { user });
  return (
    <Touchable
      style={styles.row}
      pressedStyle={styles.rowPressed}
      onPress={() => actions.do(show, 'user_row:user_pressed')}
    >
      <Avatar uri={user.profileImageThumbUrl} style={userBlock.profileImage} />
      <Text numberOfLines={1} style={[userBlock.name, styles.name]}>
        {user.name}
      </Text>
      {mode && <RatingCapsule mode={mode} rating={rating} ratingOld={ratingOld} />}
    </Touchable>
  );
});

/**
 * An unselected tab has a transparent border as thick as the orange one of the selected tab, so
 * the titles don't move on a switch.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.gray200 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: headerHeight,
    paddingTop: headerTop,
    paddingHorizontal: size.pageHorizontalPadding,
    borderBottomWidth: hairline,
    borderBottomColor: color.gray300,
    backgroundColor: color.background,
  },
  back: { marginLeft: -4, borderRadius: 4 },
  backPressed: { backgroundColor: color.gray100 },
  tabs: { flexDirection: 'row', gap: 12 },
  tab: { paddingBottom: 4, borderBottomWidth: 3, borderBottomColor: 'transparent' },
  selected: { borderBottomColor: color.orange600 },
  title: { ...fixFontWeight('700'), fontSize: 20, color: '#cccccc' },
  selectedTitle: { color: color.orange600 },

  about: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingTop: 18,
    paddingBottom: 8,
    paddingHorizontal: size.pageHorizontalPadding,
    backgroundColor: color.background,
  },
  count: { ...typography.bodySecondary, color: '#b2b2b2' },
  order: { ...typography.bodySecondary, ...fixFontWeight('500') },
  empty: {
    ...typography.bodySecondary,
    marginTop: 40,
    color: color.gray700,
    textAlign: 'center',
  },

  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 12,
    paddingHorizontal: size.pageHorizontalPadding,
    backgroundColor: color.background,
  },
  rowPressed: { backgroundColor: color.gray300 },
  name: { flex: 1 },
});
