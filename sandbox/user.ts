/*
 * Answers GraphQL queries about users and carries out follow, mute and block. Relations run from
 * the acting user to the other one: `follows.of(a).has(b)` means that a follows b. The lists of
 * followees, muted and blocked users therefore read the keys of one relation, while followers have
 * to be searched for among all users. Closed accounts remain in `world.users`, but the helpers
 * here leave them out of lists and follow counts. `userFields` is shared by three record types,
 * and `UserRecord` adds what depends on the viewer.
 */
import type { Context, Resolvers } from './context';
import type { StoredPost } from './data/posts';
import type { StoredUser } from './data/users';
import type { World } from './data/world';
import { keystrokes, page } from './lists';
import { resized } from './subject';
import { isAboutTheme, themes } from './theme';
import { isAboutZone, smallZones } from './zone';

const maxFollowees = 1500;

/** All users except those who have closed their account. */
function visibleUsers(world: World): StoredUser[] {
  return [...world.users.values()].filter(({ account }) => account !== 'closed');
}

/**
 * Checks the follows of each visible user, as no relation is stored in the other direction. The
 * latest follower comes first. The `?? 0` is never needed for a user who passed the filter, since
 * that user has a date here.
 */
function followersOf(world: World, { eid }: StoredUser): StoredUser[] {
  return visibleUsers(world)
    .filter(user => world.follows.of(user.eid).has(eid))
    .toSorted(
      (a, b) =>
        (world.follows.of(b.eid).get(eid)?.getTime() ?? 0) -
        (world.follows.of(a.eid).get(eid)?.getTime() ?? 0),
    );
}

/**
 * Expects the eids in the order they were added, as the keys of a `Map` are, and returns the
 * latest first. An eid without a user is dropped.
 */
function usersOf(world: World, eids: Iterable<string>): StoredUser[] {
  return [...eids]
    .toReversed()
    .map(eid => world.users.get(eid))
    .filter(user => user !== undefined)
    .filter(({ account }) => account !== 'closed');
}

/** The zones and themes of a user's posts, most posts first. */
function mostActive(world: World, { eid }: StoredUser) {
  // One post can count in a zone and in several themes, so the counts may add up to more than the
  // user's posts.
  const posts = world.posts.by(eid);
  const zones = smallZones(world).map(zone => ({
    type: 'zone',
    ...zone,
    posts: postsIn(world, posts, { zoneEid: zone.eid }),
  }));
  const themeEntries = themes.map(theme => ({
    type: 'theme',
    ...theme,
    zoomLevel: null,
    location: null,
    posts: postsIn(world, posts, { themeEid: theme.eid }),
  }));
  // Zones and themes compete in one list. The sort is stable, so a zone stays ahead of a theme
  // with the same count: zone 4, theme 6, theme 4 becomes theme 6, zone 4, theme 4.
  return [...zones, ...themeEntries]
    .filter(entry => entry.posts.length > 0)
    .map(entry => ({
      ...entry,
      postsCount: entry.posts.length,
      defaultPhoto: entry.posts.flatMap(({ photos }) => photos)[0] ?? null,
    }))
    .toSorted((a, b) => b.postsCount - a.postsCount);
}

function postsIn(
  world: World,
  posts: readonly StoredPost[],
  { zoneEid, themeEid }: { zoneEid?: string; themeEid?: string },
): readonly StoredPost[] {
  // A zone takes precedence: if both are given, the theme is ignored.
  if (zoneEid !== undefined) {
    return posts.filter(post => isAboutZone(world, post, { eid: zoneEid }));
  }
  const theme = themes.find(({ eid }) => eid === themeEid);
  // Without a matching theme, as when neither argument is given, all posts are returned.
  return theme === undefined ? posts : posts.filter(post => isAboutTheme(world, post, theme));
}

/**
 * `profileImage` is a path on this server, so it needs the origin in front.
 */
const imageUrl = (user: StoredUser, origin: string, size?: number) => {
  if (user.profileImage === null) return null;
  return origin + (size === undefined ? user.profileImage : resized(user.profileImage, size));
};

const userFields: Resolvers[string] = {
  profileImageUrl: (user: StoredUser, _: unknown, { origin }: Context) => imageUrl(user, origin),
  profileImageThumbUrl: (user: StoredUser, _: unknown, { origin }: Context) =>
    imageUrl(user, origin, 240),
  // Counts through the same helper as the `followees` list, so that the number and the list agree
  // on closed accounts. `followersCount` does the same with `followersOf`.
  followeesCount: ({ eid }: StoredUser, _: unknown, { world }: Context) =>
    usersOf(world, world.follows.of(eid).keys()).length,
  followersCount: (user: StoredUser, _: unknown, { world }: Context) =>
    followersOf(world, user).length,
  postsCount: ({ eid }: StoredUser, _: unknown, { world }: Context) => world.posts.by(eid).length,
  postZ10Indices: () => [],
  postZ14Indices: () => [],
};

/** Whether the viewer follows, mutes or blocks the user. */
const fromViewer =
  (relation: 'follows' | 'mutes' | 'blocks') =>
  ({ eid }: StoredUser, _: unknown, { world, viewer }: Context) =>
    viewer !== null && world[relation].of(viewer.eid).has(eid);
/** Whether the user follows or blocks the viewer. */
const toViewer =
  (relation: 'follows' | 'blocks') =>
  ({ eid }: StoredUser, _: unknown, { world, viewer }: Context) =>
    viewer !== null && world[relation].of(eid).has(viewer.eid);

const setRelation =
  (relation: 'mutes' | 'blocks', isSet: boolean) =>
  (_: unknown, { userEid }: { userEid: string }, { world, viewer }: Context) => {
    // Nobody can mute or block themselves or an unknown user. Other calls return true, even if
    // they repeat a mute or remove one that was never set.
    if (viewer === null || !world.users.has(userEid) || userEid === viewer.eid) return false;
    if (isSet) world[relation].of(viewer.eid).set(userEid, new Date());
    else world[relation].of(viewer.eid).delete(userEid);
    // A blocked user stops following the viewer.
    if (isSet && relation === 'blocks') world.follows.of(userEid).delete(viewer.eid);
    return true;
  };

/**
 * Spreads the viewer, not the user who was followed: the counts in a `FollowResult` are the
 * viewer's own, worked out after the change.
 */
function followResult(context: Context, success: boolean) {
  return { ...context.viewer, success };
}

export const userResolvers: Resolvers = {
  Query: {
    // An argument that is left out is undefined and matches nobody. A closed account gives null,
    // like an unknown one.
    user: (_: unknown, args: { userEid?: string; userLogin?: string }, { world }: Context) =>
      visibleUsers(world).find(
        ({ eid, login }) => eid === args.userEid || login === args.userLogin,
      ) ?? null,
  },

  UsersArea: {
    follow(_: unknown, { userEid }: { userEid: string }, context: Context) {
      const { world, viewer } = context;
      const followees = world.follows.of(viewer?.eid ?? '');
      // The limit is checked before the change: with 1499 followees one more is accepted, with
      // 1500 none. A user who has blocked the viewer can't be followed either.
      const refused =
        !world.users.has(userEid) ||
        userEid === viewer?.eid ||
        followees.size >= maxFollowees ||
        world.blocks.of(userEid).has(viewer?.eid ?? '');
      // Following someone again succeeds but keeps the first date, because `followersOf` sorts by
      // it.
      if (!refused && !followees.has(userEid)) followees.set(userEid, new Date());
      return followResult(context, !refused);
    },
    unfollow(_: unknown, { userEid }: { userEid: string }, context: Context) {
      // Succeeds even if the viewer did not follow the user.
      context.world.follows.of(context.viewer?.eid ?? '').delete(userEid);
      return followResult(context, true);
    },
    mute: setRelation('mutes', true),
    unmute: setRelation('mutes', false),
    block: setRelation('blocks', true),
    unblock: setRelation('blocks', false),
    mutedUsers: (_: unknown, __: unknown, { world, viewer }: Context) =>
      viewer === null ? [] : usersOf(world, world.mutes.of(viewer.eid).keys()),
    blockedUsers: (_: unknown, __: unknown, { world, viewer }: Context) =>
      viewer === null ? [] : usersOf(world, world.blocks.of(viewer.eid).keys()),

    // Search: by the start of the handle or any part of the name.
    autocompleteUsers(_: unknown, { query }: { query: string }, { world }: Context) {
      // The query and the names go through the same `keystrokes`, so they are compared in the same
      // form. A leading "@" is dropped first, as handles are matched from their start.
      const typed = keystrokes(query.replace(/^@/, ''));
      if (typed === '') return [];
      return visibleUsers(world)
        .filter(
          ({ login, name }) =>
            keystrokes(login).startsWith(typed) || keystrokes(name).includes(typed),
        )
        .slice(0, 15);
    },
  },

  FollowResult: userFields,
  LoginUserRecord: userFields,

  UserRecord: {
    ...userFields,
    followed: fromViewer('follows'),
    muted: fromViewer('mutes'),
    blocked: fromViewer('blocks'),
    followsMe: toViewer('follows'),
    blockedMe: toViewer('blocks'),

    // Pages of posts continue after a post's `no`, while the lists of users below continue after
    // an `eid`.
    posts: (
      { eid }: StoredUser,
      args: { zoneEid?: string; themeEid?: string; first: number; after?: number },
      { world }: Context,
    ) => page(postsIn(world, world.posts.by(eid), args), args, ({ no }) => no),
    // Cut only after sorting, so these are the entries with the most posts; ten unless `first` is
    // given.
    mostActiveZonesOrThemes: (
      user: StoredUser,
      { first }: { first?: number },
      { world }: Context,
    ) => mostActive(world, user).slice(0, first ?? 10),

    followees: ({ eid }: StoredUser, args: { first: number; after?: string }, { world }: Context) =>
      page(usersOf(world, world.follows.of(eid).keys()), args, user => user.eid),
    followers: (user: StoredUser, args: { first: number; after?: string }, { world }: Context) =>
      page(followersOf(world, user), args, ({ eid }) => eid),
  },
};
