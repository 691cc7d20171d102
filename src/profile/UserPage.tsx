/*
 * Draws a user's page from two observed nodes: the page node supplies the user and the selected
 * filter, and its posts node supplies the reviews and their loading state. Until the page has its
 * own record, the header is drawn from the preview handed over by the previous page, while parts
 * that need the full record stay empty or absent. Presses pass through `actions.do` with an event
 * name before they reach the page's methods, the routes or the functions that ask for
 * confirmation.
 */
import { StyleSheet } from 'react-native';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { Icon } from '../ui/Icon';
import { color } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { FollowButton } from './FollowButton';
import { confirmUnfollow } from './following';
import { makeUserPage } from './makeUserPage';
import type { UserPageNode, UserPageProps } from './makeUserPage';
import { PillButton } from './PillButton';
import { PostMapAndSheetView } from './PostMapAndSheetView';
import { ProfileHeader } from './ProfileHeader';
import type { KnownUser } from './ProfileHeader';
import { confirmRelation } from './relations';

/** A user's page with a map of the reviewed places, and the reviews. */
function UserView({ page, user: preview }: UserPageProps & { page: UserPageNode }) {
  const { actions, routes } = nodeIndex;
  const { user: loaded, mostActiveZonesOrThemes, selectedZoneOrTheme, isFocused } = useNode(page);
  const { entries, loadingStatus, errorMessage } = useNode(page.posts);
  // The preview also stays in use if loading fails, because `loaded` is then still null.
  const user = loaded ?? preview;

  function titleOf() {
    if (!selectedZoneOrTheme) return user?.name ?? '';
    // A filter named "홍대" on the page of "Kim" gives "홍대 by Kim". The title stays empty until the
    // record is loaded, even if the preview already has a name.
    return loaded ? `${selectedZoneOrTheme.name} by ${loaded.name}` : '';
  }
  const back = () =>
    actions.do(routes.back, 'button_pressed:back', {
      user_eid: user?.eid,
      user_login: user?.login,
    });

  return (
    <PostMapAndSheetView
      view={page.map}
      user={loaded}
      isFocused={isFocused}
      title={titleOf()}
      name={user?.name}
      profileImageUrl={user?.profileImageUrl ?? user?.profileImageThumbUrl}
      back={back}
      showActions={loaded ? page.showActions : undefined}
      header={
        user ? (
          <ProfileHeader
            user={user}
            postsCount={user.postsCount ?? 0}
            actions={<Relations page={page} user={user} />}
            filters={{
              mostActiveZonesOrThemes,
              selectedZoneOrTheme,
              toggleZoneOrTheme: page.toggleZoneOrTheme,
              selectZoneOrTheme: page.selectZoneOrTheme,
            }}
          />
        ) : null
      }
      list={{
        posts: entries,
        loadingStatus,
        errorMessage,
        // Retrying goes through the page rather than `page.posts`, since `loadPosts` also empties
        // the list if the new attempt fails.
        retry: () => void page.loadPosts(),
        loadMore: page.posts.endReached,
      }}
      {...(user && { parentPageUserEid: user.eid })}
    />
  );
}

/** The buttons to follow, unmute or unblock the user. */
function Relations({ page, user }: { page: UserPageNode; user: KnownUser }) {
  const { actions } = nodeIndex;
  // If nobody is logged in, `undefined` is compared with the id, so the buttons are still shown.
  const isViewer = useNode(nodeIndex.login, ({ user: viewer }) => viewer?.eid === user.eid);
  if (isViewer) return null;
  // A missing flag counts as false, so a user with none of them gets the plain follow button.
  const { muted = false, blocked = false, followed = false, followsMe = false } = user;
  // Returns a handler instead of running the action, so nothing happens during rendering. For
  // example, "unmute" is logged as `user_page:unmute_button_pressed`.
  const pressHandler = (button: string, action: () => void) => () =>
    actions.do(action, `user_page:${button}_button_pressed`, { user_eid: user.eid });
  return (
    <>
      {muted && (
        <Touchable
          aria-label="뮤트 해제하기"
          style={styles.mute}
          hitSlop={6}
          onPress={pressHandler('unmute', () => confirmRelation('unmute', user))}
        >
          <Icon name="action/mute" size={20} color={color.onDelete} />
        </Touchable>
      )}
      {blocked ? (
        <PillButton
          text="차단됨"
          variant="danger"
          small
          onPress={pressHandler('unblock', () => confirmRelation('unblock', user))}
        />
      ) : (
        <FollowButton
          followed={followed}
          followsMe={followsMe}
          small
          follow={pressHandler('follow', () => page.follow(user.eid))}
          unfollow={pressHandler('unfollow', () => confirmUnfollow(user))}
        />
      )}
    </>
  );
}

export const UserPage = definePage('UserPage', makeUserPage, UserView);

const styles = StyleSheet.create({
  mute: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 32,
    height: 32,
    borderWidth: 1,
    borderColor: color.onDelete,
    borderRadius: 16,
  },
});
