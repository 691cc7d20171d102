/*
 * Shows recommended users as a strip of cards, in one variant for the followings feed and one for
 * the feed of a zone. Both variants read their users from the timeline node, map them to a common
 * entry and supply their own navigation, following and event names. The component they share only
 * lays out what it is given, so a change in logging or routing belongs in the variants.
 */
import { StyleSheet, View } from 'react-native';
import type { Ref } from 'react';
import type { ListHandle } from '../core/ListHandle';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { follow } from '../profile/following';
import { Strip } from '../ui/lists/Strip';
import { home } from '../ui/styles/home';
import { Text } from '../ui/Text';
import { RecommendedUserListItem } from './RecommendedUserListItem';
import type { RecommendedUser } from './timelineQueries';

/**
 * The common shape for both variants: FollowingsUsers fills the count from the user record,
 * ZoneUsers from the count that belongs to the zone.
 */
interface Entry {
  user: RecommendedUser;
  /** The number of the user's posts, for some lists only those about the zone. */
  postsCount: number;
}

interface Props {
  title?: string | undefined;
  /** The name of the zone whose posts are counted; without it all posts count. */
  where?: string;
  entries: Entry[];
  /**
   * The second argument is the position counted from 1, so the first card reports 1.
   */
  open: (entry: Entry, no: number) => void;
  followUser: (userEid: string) => void;
  /**
   * Both variants only log the offset.
   */
  onDragEnd: (offset: number) => void;
  /**
   * Passed only by FollowingsUsers, whose strip the timeline node holds a ref to.
   */
  handle?: Ref<ListHandle>;
}

/**
 * Without a title the heading is left out entirely, as in the empty state of the followings feed,
 * where a text above already introduces the users. The handle is spread in only when present, so
 * Strip never receives the prop as an explicit undefined.
 */
function Users({ title, where = '', entries, open, followUser, onDragEnd, handle }: Props) {
  return (
    <View style={styles.block}>
      {title !== undefined && (
        <Text
          role="heading"
          numberOfLines={1}
          maxFontSizeMultiplier={1.25}
          style={[home.headingText, styles.title]}
        >
          {title}
        </Text>
      )}
      <Strip contentStyle={styles.cards} onDragEnd={onDragEnd} {...(handle && { handle })}>
        {entries.map((entry, index) => (
          <RecommendedUserListItem
            key={entry.user.eid}
            user={entry.user}
            where={where}
            postsCount={entry.postsCount}
            onPress={() => open(entry, index + 1)}
            follow={() => followUser(entry.user.eid)}
          />
        ))}
      </Strip>
    </View>
  );
}

/** Users recommended to the viewer, in the feed of the followed users. */
export function FollowingsUsers({ title }: { title?: string }) {
  const { actions, routes, timeline } = nodeIndex;
  const users = useNode(timeline, state => state.followingsRecommendedUsers);
  // The same user object serves the card and the user page, so the route gets the record as well
  // as the eid.
  return (
    <Users
      title={title}
      entries={users.map(user => ({ user, postsCount: user.postsCount }))}
      open={({ user }, no) =>
        actions.do(
          () => routes.showUserPage(user.eid, { user }),
          'timeline_recommended_users:user_pressed',
          { no, user_eid: user.eid },
        )
      }
      followUser={userEid =>
        actions.do(() => void follow(userEid), 'timeline_recommended_users:follow_button_pressed')
      }
      onDragEnd={offset => actions.log('recommended_zone_users:scroll_end', { offset })}
      handle={timeline.followingsRecommendedUsersScrollRef}
    />
  );
}

/** Users who write many posts about the zone of the feed. */
export function ZoneUsers() {
  const { actions, routes, timeline } = nodeIndex;
  const users = useNode(timeline, state => state.allRecommendedUsers);
  const zone = useNode(timeline, state => state.allPostsZone);
  // The title and the counts both need the zone, so without one there is nothing to show. The
  // hooks stay above this return to keep their order on each render.
  if (!zone) return null;

  function open({ user, postsCount }: Entry, no: number) {
    // Read from the node at the time of the press, not subscribed to, because it is needed only
    // for the log. It comes from largeZone, whereas the zone passed to the user page is
    // allPostsZone.
    const zone_eid = timeline.state.largeZone?.eid ?? null;
    // Tells the user page which zone the card was about, with the same count that the card shows.
    // The assertions are needed because TypeScript does not carry the null check above into a
    // function declaration.
    const selectedZoneOrTheme = {
      type: 'zone' as const,
      eid: zone!.eid,
      name: zone!.name,
      postsCount,
    };
    actions.do(
      () => routes.showUserPage(user.eid, { user, selectedZoneOrTheme }),
      'all_timeline_recommended_users:user_pressed',
      { no, user_eid: user.eid, zone_eid },
    );
  }
  // Cards are labelled with the zone's name, as their counts cover only that zone. Follows from
  // here are passed on with isFromOtherFeed, which the variant for the followings feed leaves out.
  return (
    <Users
      title={`TODAY ${zone.name} 추천 사용자`}
      where={zone.name}
      entries={users.map(({ user, zonePostsCount }) => ({ user, postsCount: zonePostsCount }))}
      open={open}
      followUser={userEid =>
        actions.do(
          () => void follow(userEid, { isFromOtherFeed: true }),
          'all_timeline_recommended_users:follow_button_pressed',
        )
      }
      onDragEnd={offset => actions.log('all_timeline_recommended_users:scroll_end', { offset })}
    />
  );
}

const styles = StyleSheet.create({
  block: { paddingTop: 20, paddingBottom: 24 },
  title: { paddingHorizontal: 16 },
  cards: { gap: 8, paddingTop: 12, paddingHorizontal: 16 },
});
