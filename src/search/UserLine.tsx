/*
 * Draws a user with avatar, name, handle and a badge if the viewer follows them. The follow state
 * starts from the stored user and is overridden by userUpdated events for the same eid, so the
 * badge changes without a reload of the list.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { userUpdated } from '../core/appEvents';
import type { RecentUser } from '../core/recentlyUsed';
import { Avatar } from '../ui/Avatar';
import { fixFontWeight } from '../ui/fixFontWeight';
import { hairline } from '../ui/measures';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';

/** A user in a list of the search: name and handle on two lines. */
export function UserLine({ user }: { user: RecentUser }) {
  const { eid, name, login, profileImageThumbUrl } = user;
  // The list stays mounted while the user's page is open, where the viewer may follow or unfollow.
  const [updatedFollowed, setUpdatedFollowed] = useState<boolean>();
  // Undefined means that no update has arrived. It has to be ?? and not ||: if the stored value is
  // true and an unfollow sets false, the false must win and hide the badge.
  const followed = updatedFollowed ?? user.followed;
  // The subscription's return value serves as the cleanup, so a row stops listening when it
  // unmounts or shows another eid.
  useEffect(
    () =>
      userUpdated.subscribe(patch => {
        // Patches can concern other users or other fields; one without a followed value must leave
        // the badge as it is.
        if (patch.eid === eid && patch.followed !== undefined) setUpdatedFollowed(patch.followed);
      }),
    [eid],
  );
  return (
    <View style={styles.user}>
      <Avatar uri={profileImageThumbUrl} style={styles.avatar} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <View style={styles.secondLine}>
          <Text numberOfLines={1} style={styles.login}>
            @{login}
          </Text>
          {followed && <Text style={styles.followed}>내가 팔로우함</Text>}
        </View>
      </View>
    </View>
  );
}

/**
 * The handle may shrink, so a long one is cut off and leaves room for the badge.
 */
const styles = StyleSheet.create({
  user: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  avatar: {
    width: 40,
    height: 40,
    borderRadius: 20,
    borderWidth: hairline,
    borderColor: color.gray400,
    backgroundColor: color.gray200,
  },
  texts: { flex: 1, marginLeft: 12 },
  name: { ...typography.body, ...fixFontWeight('700'), color: color.gray800 },
  secondLine: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  login: { ...typography.subPrimary, flexShrink: 1, color: color.gray700 },
  followed: {
    ...typography.subPrimary,
    paddingVertical: 1,
    paddingHorizontal: 8,
    borderRadius: 10,
    color: color.gray700,
    backgroundColor: color.gray200,
    overflow: 'hidden',
  },
});
