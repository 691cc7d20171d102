/*
 * Renders the top of a user's page: image, counters, name, status, introduction and the filters
 * over the reviews. It keeps no state and draws whatever is known of the user so far, so a page
 * can show it before the full record arrives and pass a richer `user` later. Presses on the
 * counters and on the account link go through `actions.do`, which receives both the navigation to
 * perform and the event with its parameters.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { Avatar } from '../ui/Avatar';
import { Icon } from '../ui/Icon';
import { hairline, headerHeight, headerTop } from '../ui/measures';
import { userPage } from '../ui/styles/userPage';
import { Text } from '../ui/Text';
import { color, size } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { formatNumber } from '../util/numberTexts';
import type { UserPageRecord, UserRecord } from '../util/records';
import { FolloweesPage, FollowersPage } from './FollowListPages';
import { PostFilterStrip } from './PostFilterStrip';
import type { PostFilterStripProps } from './PostFilterStrip';
import { snsServices } from './snsServices';

/** The page that opens a profile may know only these fields of its user. */
export type KnownUser = Pick<
  UserRecord,
  'eid' | 'login' | 'name' | 'profileImageUrl' | 'profileImageThumbUrl'
> &
  Partial<UserPageRecord>;

interface Props {
  user: KnownUser;
  /**
   * Also appears in the heading of the reviews, where 0 leaves out the number: 12 gives "리뷰 12개",
   * 0 just "리뷰".
   */
  postsCount: number;
  /** Buttons shown beside the name. */
  actions: ReactNode;
  /** Shown below the introduction. */
  children?: ReactNode;
  /**
   * `user` is left out because the header passes its own, so the filters and the profile cannot
   * show different users.
   */
  filters: Omit<PostFilterStripProps, 'user'>;
}

/** A user's profile above the reviews, both in the "me" tab and on the pages of others. */
export function ProfileHeader({ user, postsCount, actions, children, filters }: Props) {
  const { eid, name, login, followsMe, introduction } = user;
  const { routes } = nodeIndex;
  // Both counts may be absent from a `KnownUser`. Until they are loaded, the counters show 0, and
  // an event reported in the meantime carries 0 as well.
  const { followeesCount = 0, followersCount = 0 } = user;
  const eventParams = { user_eid: eid };
  // The thumbnail stands in only while `profileImageUrl` is null or undefined. `followsMe` has to
  // be exactly true, so an unknown relation shows no tag. `Boolean` turns an empty introduction
  // into false, since React Native does not accept a bare string outside a `Text`.
  return (
    <View style={styles.header}>
      <View style={styles.top}>
        <Avatar
          uri={user.profileImageUrl ?? user.profileImageThumbUrl}
          style={userPage.profileImage}
        />
        <View style={styles.counters}>
          <Counter
            count={followeesCount}
            label="팔로잉"
            event={[
              'button_pressed:followees',
              { ...eventParams, followees_count: followeesCount },
            ]}
            open={() => routes.route(FolloweesPage, 'PushFromRight', { userEid: eid })}
          />
          <Counter
            count={followersCount}
            label="팔로워"
            event={[
              'button_pressed:followers',
              { ...eventParams, followers_count: followersCount },
            ]}
            open={() => routes.route(FollowersPage, 'PushFromRight', { userEid: eid })}
          />
          <Counter count={postsCount} label="리뷰" />
        </View>
      </View>

      <View style={styles.nameRow}>
        <Text role="heading" style={[userPage.userName, styles.name]}>
          {name}
        </Text>
        {actions}
      </View>
      <View style={styles.loginRow}>
        <Text style={userPage.userLogin}>@{login}</Text>
        {followsMe === true && (
          <View style={styles.tag}>
            <Text style={styles.tagText}>나를 팔로우합니다</Text>
          </View>
        )}
      </View>
      <Status user={user} />
      {Boolean(introduction) && (
        <Text style={[userPage.introduction, styles.introduction]}>{introduction}</Text>
      )}
      {children}

      <View style={styles.divider} />
      <Text role="heading" style={[userPage.mainTitle, styles.listTitle]}>
        리뷰{postsCount > 0 && ` ${formatNumber(postsCount)}개`}
      </Text>
      <PostFilterStrip user={user} {...filters} />
    </View>
  );
}

interface CounterProps {
  count: number;
  label: string;
  /**
   * Spread after `open` into the arguments of `actions.do`, so the order of the two elements
   * matters.
   */
  event?: [name: string, eventParams: Record<string, string | number>];
  open?: () => void;
}

function Counter({ count, label, event, open }: CounterProps) {
  const content = (
    <>
      <Text style={userPage.followingCount}>{formatNumber(count)}</Text>
      <Text style={userPage.followingText}>{label}</Text>
    </>
  );
  // A counter reacts to presses only if it has both a target and an event; the one for reviews has
  // neither. Both variants use the same style, so the three columns stay equally wide.
  if (!open || !event) return <View style={styles.counter}>{content}</View>;
  return (
    <Touchable style={styles.counter} onPress={() => nodeIndex.actions.do(open, ...event)}>
      {content}
    </Touchable>
  );
}

/** The user's area, and a link to the account on another service. */
function Status({ user }: { user: KnownUser }) {
  // The names in snake case are the keys of the event parameters, which lets the handler below use
  // the shorthand. The defaults turn absent fields into strings, so that the comparison with ''
  // and the event need no check for undefined.
  const { eid: user_eid, area = '', snsType: sns_type = 'none', snsLogin: sns_login = '' } = user;
  const { actions, routes } = nodeIndex;
  const account = snsServices[sns_type];
  // Without this, a user with neither an area nor a known service would get an empty row with its
  // top margin. A service that `snsServices` does not list counts as no account, even if a login
  // is present.
  if (area === '' && !account) return null;
  return (
    <View style={[userPage.statusContainer, styles.status]}>
      {area !== '' && (
        <View style={userPage.userAreaContainer}>
          <Icon
            name="attribute/place_stroke"
            size={16}
            color={color.orange500}
            style={styles.icon}
          />
          <Text style={styles.statusText}>{area}</Text>
        </View>
      )}
      {account && (
        <Touchable
          style={userPage.userAreaContainer}
          hitSlop={8}
          onPress={() =>
            actions.do(() => void routes.showWebView(account.url(sns_login)), 'link_pressed:sns', {
              user_eid,
              sns_type,
              sns_login,
            })
          }
        >
          <Icon name={account.icon} size={16} color={color.orange500} style={styles.icon} />
          <Text style={[styles.statusText, styles.account]}>{sns_login}</Text>
        </Touchable>
      )}
    </View>
  );
}

/**
 * The padding of `top` never goes below 0, as negative padding is not valid. If `headerHeight`
 * were 90 and `headerTop` 40, it would be 90 + 4 - 80 = 14; with a `headerTop` of 50 the sum is -6
 * and 0 is used.
 */
const styles = StyleSheet.create({
  header: { backgroundColor: color.background },
  top: {
    flexDirection: 'row',
    alignItems: 'center',
    // Keeps the content below the bar that covers the sheet when it is fully open.
    paddingTop: Math.max(0, headerHeight + 4 - 2 * headerTop),
    paddingHorizontal: size.pageHorizontalPadding,
  },
  counters: { flex: 1, flexDirection: 'row', marginLeft: 12 },
  counter: { flex: 1, alignItems: 'center', paddingVertical: 8 },
  nameRow: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 36,
    marginTop: 12,
    paddingHorizontal: size.pageHorizontalPadding,
  },
  // Lets a long name without spaces break. Otherwise it would push the button off the screen.
  name: { flex: 1, minWidth: 0 },
  loginRow: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: size.pageHorizontalPadding,
  },
  tag: {
    paddingVertical: 2,
    paddingHorizontal: 8,
    borderRadius: 10,
    backgroundColor: color.gray200,
  },
  tagText: { ...userPage.followingText, fontSize: 12, lineHeight: 16 },
  status: { gap: 12, rowGap: 4, marginTop: 8, paddingHorizontal: size.pageHorizontalPadding },
  icon: { marginTop: 2, marginRight: 3 },
  statusText: {
    ...userPage.userLogin,
    flexShrink: 1,
    minWidth: 0,
    lineHeight: 20,
    color: color.gray800,
  },
  account: { textDecorationLine: 'underline' },
  introduction: { marginTop: 16, paddingHorizontal: size.pageHorizontalPadding },
  divider: {
    height: hairline,
    marginTop: 16,
    marginHorizontal: size.pageHorizontalPadding,
    backgroundColor: color.gray300,
  },
  listTitle: { paddingTop: 24, paddingBottom: 12, paddingHorizontal: size.pageHorizontalPadding },
});
