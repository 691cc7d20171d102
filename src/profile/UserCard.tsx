/*
 * Renders a narrow card that presents a user, with a count and a button to follow. The card calls
 * back for opening and following and changes nothing itself, so `followed` has to come back
 * through the props. Only the button looks at the `login` node, to tell guests, the viewer's own
 * card and other users apart.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { requireLogin } from '../core/requireLogin';
import { useNode } from '../core/useNode';
import { fontScale, screen } from '../platform/screen';
import { Avatar } from '../ui/Avatar';
import { fixFontWeight } from '../ui/fixFontWeight';
import { hairline } from '../ui/measures';
import { home } from '../ui/styles/home';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { UserRecord } from '../util/records';

interface Props {
  user: UserRecord & { followed: boolean };
  /** What `count` refers to, such as "카테고리 리뷰". */
  countLabel: string;
  /**
   * Already formatted by the caller, as the card only puts "개" after it.
   */
  count: string;
  /** Covers the upper corners, such as a medal. */
  mark?: ReactNode;
  /** Hides the button while logged out. */
  requiresLogin?: boolean;
  /**
   * Called from two places: the card as a whole and the inner area with the person. The inner one
   * gives screen readers something to press, since the outer one is not accessible.
   */
  onPress: () => void;
  /** Not called for guests, who are asked to log in. */
  follow: () => void;
}

/** The card of a user to follow. All cards have the same height. */
export function UserCard(props: Props) {
  const { user, countLabel, count, mark, requiresLogin = false, onPress, follow } = props;
  return (
    <Touchable
      role="article"
      accessible={false} // or screen readers would not find the follow button
      aria-label={user.name}
      style={styles.card}
      pressedStyle={styles.pressed}
      onPress={onPress}
    >
      {mark}
      <Touchable style={styles.person} pressedStyle={styles.pressed} onPress={onPress}>
        <Avatar uri={user.profileImageThumbUrl} style={home.userProfileImage} />
        <Text numberOfLines={1} style={styles.name}>
          {user.name}
        </Text>
        <View style={styles.posts}>
          <Text numberOfLines={1} style={[styles.postsText, styles.countLabel]}>
            {countLabel}
          </Text>
          <Text style={[styles.postsText, styles.number]}>
            <Text style={styles.count}>{count}</Text>개
          </Text>
        </View>
        <View style={styles.introduction}>
          <Text numberOfLines={2} style={styles.introductionText}>
            {user.introduction || '...'}
          </Text>
        </View>
      </Touchable>
      <Follow user={user} requiresLogin={requiresLogin} follow={follow} />
    </Touchable>
  );
}

function Follow({
  user: { eid, followed },
  requiresLogin,
  follow,
}: Pick<Props, 'user' | 'requiresLogin' | 'follow'>) {
  const viewer = useNode(nodeIndex.login, state => state.user);
  // With a viewer, only the viewer's own card loses the button; for a guest, `requiresLogin`
  // decides. The blank view has the height of the button, so these cards do not become shorter
  // than their neighbours.
  if (viewer ? viewer.eid === eid : requiresLogin) return <View style={styles.button} />;
  // `followed` counts only for a logged-in viewer. A guest gets the follow button even if the
  // record says true. The label shown here cannot be pressed, so unfollowing is not possible from
  // the card.
  if (viewer && followed) {
    return (
      <View style={[styles.button, styles.followed]}>
        <Text allowFontScaling={false} style={[styles.label, styles.followedLabel]}>
          팔로잉
        </Text>
      </View>
    );
  }
  // `follow` runs only if `requireLogin` returns a truthy value; otherwise the press ends there.
  return (
    <Touchable
      style={[styles.button, styles.follow]}
      hitSlop={8}
      onPress={() => requireLogin() && follow()}
    >
      <Text allowFontScaling={false} style={styles.label}>
        팔로우
      </Text>
    </Touchable>
  );
}

/**
 * On a screen 400 wide the card takes 6/16 of it, 150. The introduction reserves two lines of 16
 * and 6 to spare: 38 at a font scale of 1 and 54 at 1.5. That and the single-line name keep the
 * height independent of the texts.
 */
const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    width: (6 / 16) * screen.width,
    padding: size.componentHorizontalPadding,
    borderRadius: size.cardBorderRadius,
    borderWidth: hairline,
    borderColor: color.gray400,
    backgroundColor: color.background,
  },
  pressed: { backgroundColor: color.gray200 },
  person: { alignItems: 'center', alignSelf: 'stretch' },
  name: { ...typography.titleTertiary, marginTop: 8 },
  posts: { flexDirection: 'row', gap: 3, marginTop: 2 },
  postsText: { ...typography.subSecondary, color: color.gray700 },
  countLabel: { flexShrink: 1 },
  number: { flexShrink: 0 }, // in a narrow card, the name of the zone is truncated instead
  count: fixFontWeight('700'),
  introduction: { justifyContent: 'center', height: 2 * 16 * fontScale() + 6, marginVertical: 6 },
  introductionText: { ...typography.subSecondary, color: color.gray800, textAlign: 'center' },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'stretch',
    height: 32,
    borderRadius: 16,
  },
  follow: { backgroundColor: color.orange500 },
  label: { ...typography.titleTertiary, color: color.background },
  followed: { borderWidth: 1, borderColor: color.gray400, backgroundColor: color.background },
  followedLabel: { color: color.gray700 },
});
