/*
 * Shows one user of a list as a touchable area that opens the user's page, with a button beside
 * it. The row spreads its button settings into `Action`, which picks the look from the mode and
 * the user's flags and calls `start` or `end` with the whole user. The row keeps no state of its
 * own: a press changes its look once the list passes in an updated user.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { Avatar } from '../ui/Avatar';
import { Icon } from '../ui/Icon';
import { userBlock } from '../ui/styles/userBlock';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { ListedUserRecord } from '../util/records';
import { FollowButton } from './FollowButton';
import { PillButton } from './PillButton';

type Press = (user: ListedUserRecord) => void;

/** The button at the right end of a row. */
export interface RowButton {
  /** By default, the button is for following. */
  mode?: 'mute' | 'block';
  /** Follows, mutes or blocks the user. */
  start: Press;
  /** Undoes that. */
  end: Press;
}

interface Props extends RowButton {
  /**
   * Both flags are optional. `Action` treats a missing one as false, so its button then offers to
   * start muting or blocking.
   */
  user: ListedUserRecord & { muted?: boolean; blocked?: boolean };
}

/** A user in a list. Pass stable callbacks, so that a changed user re-renders only its own row. */
export const UserRow = memo(function UserRow({ user, ...button }: Props) {
  const { eid, name, login, profileImageThumbUrl, introductionText } = user;
  const { actions, routes } = nodeIndex;
  // Viewers get no button in their own row, but the row still opens their page.
  const isViewer = useNode(nodeIndex.login, ({ user: viewer }) => viewer?.eid === eid);
  // The listed record goes along as a preview, so the page can draw its header before its own
  // request is answered.
  const open = () => routes.showUserPage(eid, { user });
  return (
    <View style={userBlock.outerContainer}>
      <Touchable style={styles.user} onPress={() => actions.do(open, 'user_row:user_pressed')}>
        <Avatar
          uri={profileImageThumbUrl}
          style={[userBlock.profileImage, userBlock.profileImageTouchableHighlght]}
        />
        <View style={userBlock.innerContainer}>
          <Text numberOfLines={1} style={userBlock.name}>
            {name}
          </Text>
          <Text numberOfLines={1} style={userBlock.login}>
            @{login}
          </Text>
          {introductionText !== '' && (
            <Text numberOfLines={3} style={userBlock.introduction}>
              {introductionText}
            </Text>
          )}
        </View>
      </Touchable>
      {!isViewer && <Action user={user} {...button} />}
    </View>
  );
});

function Action({ user, mode, start, end }: Props) {
  const { muted = false, blocked = false, followed } = user;
  // The icon's key changes with `muted`, so React mounts a new touchable after each change instead
  // of reusing the pressed one.
  if (mode === 'mute') {
    return (
      <Touchable
        key={String(muted)}
        aria-label={muted ? '뮤트 해제하기' : '뮤트하기'}
        hitSlop={8}
        onPress={() => (muted ? end(user) : start(user))}
      >
        <Icon name="action/mute" size={24} color={muted ? color.orange500 : color.gray500} />
      </Touchable>
    );
  }
  // The blocked state decides both the look and the callback: "차단됨" calls `end`, and "차단" calls
  // `start`.
  if (mode === 'block') {
    return blocked ? (
      <PillButton text="차단됨" variant="danger" onPress={() => end(user)} />
    ) : (
      <PillButton text="차단" variant="outlined" onPress={() => start(user)} />
    );
  }
  // Reached if no mode is given. `FollowButton` gets both callbacks and chooses between them,
  // unlike the branches above.
  return <FollowButton followed={followed} follow={() => start(user)} unfollow={() => end(user)} />;
}

/**
 * The vertical margin of -12 and the padding of 12 cancel out in the layout: the content stays in
 * place while the touchable box grows by 12 above and below.
 */
const styles = StyleSheet.create({
  // Extends the touch area to the edges of the row.
  user: { flex: 1, flexDirection: 'row', marginVertical: -12, marginRight: 8, paddingVertical: 12 },
});
