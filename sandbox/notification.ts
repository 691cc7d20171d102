/*
 * Builds the viewer's notifications from posts, comments, likes and follows, and serves them as
 * feeds beside a short list of notices. Each request derives the full list anew, drops what
 * blocked users did, sorts it by date and cuts it, and then feedPage takes a page. What persists
 * in `world` is small: the dates of sent cursors, the date up to which a viewer has checked, and
 * the notices that were read. Because the list is rebuilt each time, eids have to come out the
 * same on each request for cursors to work.
 */
import type { Context, Resolvers } from './context';
import type { StoredPost } from './data/posts';
import { isTestUser, type StoredUser } from './data/users';
import type { World } from './data/world';
import { feedPage } from './lists';

const minute = 60_000;

type Notification = {
  eid: string;
  type: string;
  /**
   * Null when no single user caused the notification. Blocking works through this field.
   */
  actioner: { eid: string } | null;
  previewText: string;
  previewPhoto: object | null;
  data: object;
  createdAt: Date;
};

const mentions = (text: string, login: string) =>
  (text.match(/@[\w.]+/g) ?? []).some(mention => mention.replace(/\.$/, '') === `@${login}`);

/** Returns a function that makes the notifications about a post. */
const notifierFor =
  (world: World, post: StoredPost) =>
  (eid: string, type: string, userEid: string, text: string, createdAt: Date): Notification => ({
    eid: `n${eid}`,
    type,
    actioner: world.users.get(userEid) ?? null,
    previewText: text,
    previewPhoto: post.photos[0] ?? null,
    data: { post: { eid: post.eid } },
    createdAt,
  });

/** Likes and comments on one of the viewer's own posts. */
function ownPostNotifications({ world, viewer }: Context, post: StoredPost): Notification[] {
  const makeNotification = notifierFor(world, post);
  // What viewers do on their own posts does not notify them.
  const others = <T extends { userEid: string }>(list: T[]) =>
    list.filter(({ userEid }) => userEid !== viewer?.eid);
  return [
    ...others(post.likes).map(({ eid, userEid, createdAt }) =>
      makeNotification(eid, 'post_liked', userEid, post.body, createdAt),
    ),
    ...others(post.comments).map(({ eid, userEid, body, createdAt }) =>
      makeNotification(eid, 'post_commented', userEid, body, createdAt),
    ),
  ];
}

/** Mentions of the viewer, and likes of the viewer's comments, in somebody else's post. */
function otherPostNotifications({ world, viewer }: Context, post: StoredPost): Notification[] {
  // The post belongs to somebody else here. The viewer's comments yield one notification for each
  // like by another user; comments by others yield one if they mention the viewer. Empty arrays
  // vanish in flatMap.
  const login = viewer?.login ?? '';
  const makeNotification = notifierFor(world, post);
  return [
    ...(mentions(post.body, login)
      ? [makeNotification(post.eid, 'mentioned_in_post', post.userEid, post.body, post.createdAt)]
      : []),
    ...post.comments.flatMap(({ eid, userEid, body, likes, createdAt }) =>
      userEid === viewer?.eid
        ? likes
            .filter(like => like.userEid !== viewer.eid)
            .map(like =>
              makeNotification(like.eid, 'post_comment_liked', like.userEid, body, like.createdAt),
            )
        : mentions(body, login)
          ? [makeNotification(eid, 'mentioned_in_comment', userEid, body, createdAt)]
          : [],
    ),
  ];
}

function followNotifications({ world, viewer }: Context): Notification[] {
  return [...world.users.values()].flatMap(user => {
    // Follows are stored under the follower, so finding the viewer's followers means looking into
    // each user's list. The stored value is the date of the follow.
    const createdAt = world.follows.of(user.eid).get(viewer?.eid ?? '');
    return createdAt === undefined
      ? []
      : [
          {
            eid: `nfollow${user.eid}x${createdAt.getTime()}`, // a user may unfollow and follow again
            type: 'followed',
            actioner: user,
            previewText: '',
            previewPhoto: null,
            data: {},
            createdAt,
          },
        ];
  });
}

/** Others pinned the place, or saved the item, after reading the viewer's post. */
function triggerNotifications({ world, viewer }: Context): Notification[] {
  // A post needs a subject and at least nine likes, which stand in for the pins or saves: nine
  // likes give a `triggersCount` of 5. The date is that of the last like in the list, so another
  // like moves the notification up and can make it new again, under the same eid.
  return world.posts
    .by(viewer?.eid ?? '')
    .filter(({ likes, subjectEid }) => likes.length >= 9 && subjectEid !== null)
    .slice(0, 8)
    .map(post => {
      // The subject's eid is tried as a place first; anything else is treated as an item, with an
      // empty name if it is not found.
      const place = world.places.get(post.subjectEid ?? '');
      const item = world.items.get(post.subjectEid ?? '');
      const about = place ? { place: { name: place.name } } : { item: { name: item?.name ?? '' } };
      return {
        eid: `ntriggered${post.eid}`,
        type: place ? 'pins_triggered' : 'saves_triggered',
        actioner: null,
        previewText: post.body,
        previewPhoto: post.photos[0] ?? null,
        data: { post: { eid: post.eid, triggersCount: post.likes.length - 4 }, ...about },
        createdAt: post.likes.at(-1)?.createdAt ?? post.createdAt,
      };
    });
}

/** Wins and losses of the first rank in neighbourhoods, for users with at least 100 posts. */
function seasonNotifications({ world, viewer }: Context): Notification[] {
  if (world.posts.by(viewer?.eid ?? '').length < 100) return [];
  // Takes the seventh and eighth zones in map order, fewer if there are not that many. The first
  // is shown as won, dated 50 minutes before the start of the world, the second as lost, 100
  // minutes before.
  const zones = [...world.zones.values()].slice(6, 8);
  return zones.map(({ eid, name }, index) => ({
    eid: `nseason${eid}`,
    type: index === 0 ? 'zone_season_master_winning' : 'zone_season_master_losing',
    actioner: null,
    previewText: '',
    previewPhoto: null,
    data: {
      zone: { eid, name },
      zoneSeasonMaster: {
        no: index + 1,
        seasonName: seasonName(world.startedAt),
        remainingDays: 12,
        masterName: world.users.get('u2')?.name ?? '',
      },
    },
    createdAt: new Date(world.startedAt.getTime() - (index + 1) * 50 * minute),
  }));
}

/** A notification of a type that the app does not know yet. */
function unknownNotifications({ world, viewer }: Context): Notification[] {
  // The same threshold as for the season notifications. At 70 minutes before the start, this one
  // sorts between those two, in the middle of a feed.
  if (world.posts.by(viewer?.eid ?? '').length < 100) return [];
  return [
    {
      eid: 'nbadge',
      type: 'badge_earned',
      actioner: null,
      previewText: '',
      previewPhoto: null,
      data: { badge: { name: '국물 박사' } },
      createdAt: new Date(world.startedAt.getTime() - 70 * minute),
    },
  ];
}

/** A season lasts a quarter of a year. */
export function seasonName(now: Date): string {
  // getMonth counts from 0: May is 4, and 4 / 3 rounded down is 1, which gives 봄. January to March
  // give 겨울.
  return `${now.getFullYear()}년 ${['겨울', '봄', '여름', '가을'][Math.floor(now.getMonth() / 3)]}`;
}

/** Derived from the data on each request, so that a withdrawn like leaves no notification behind. */
function notificationsOf(context: Context): Notification[] {
  const { world, viewer } = context;
  if (viewer === null) return [];
  const blocked = world.blocks.of(viewer.eid);
  const all = [
    ...world.posts.all.flatMap(post =>
      post.userEid === viewer.eid
        ? ownPostNotifications(context, post)
        : otherPostNotifications(context, post),
    ),
    ...followNotifications(context),
    ...triggerNotifications(context),
    ...seasonNotifications(context),
    ...unknownNotifications(context),
  ];
  // The order of the steps matters. Blocked users are removed before the cut, so they take up none
  // of the 300 places, and sorting before the cut means that the oldest entries are lost. feedPage
  // also depends on newest first.
  return all
    .filter(({ actioner }) => !blocked.has(actioner?.eid ?? ''))
    .toSorted((a, b) => b.createdAt.getTime() - a.createdAt.getTime())
    .slice(0, 300);
}

/**
 * Likes on comments are left out; these are the types in which somebody wrote to the viewer.
 */
const conversationTypes = new Set(['post_commented', 'mentioned_in_post', 'mentioned_in_comment']);
type Feed = { first?: number | null; last?: number | null; after?: string | null };
const eidOf = ({ eid }: { eid: string }) => eid;

function noticesOf(world: World, viewer: StoredUser) {
  // The second notice links to the first five-star post of this user, or to post number 1 if there
  // is none.
  const bestPost = world.posts.by('u2').find(({ rating }) => rating === 5);
  const notices = [
    {
      type: 'announcement',
      eid: 'a1',
      title: '누비코가 새로워졌어요',
      body: '지도에서 영업 중인 곳만 골라 볼 수 있어요.',
      urlType: 'external',
      url: '/help/updates',
    },
    {
      type: 'announcement',
      eid: 'a2',
      title: '이달의 리뷰를 소개합니다',
      body: '친구에게도 들려주고 싶은 이야기.',
      urlType: 'internal',
      url: `/${world.users.get('u2')?.login ?? ''}/posts/${bestPost?.no ?? 1}`,
    },
    {
      type: 'user_notice',
      eid: 'un1',
      title: '제안해 주신 장소 정보가 반영되었습니다',
      body: '덕분에 지도가 더 정확해졌어요. 고맙습니다!',
      urlType: 'browser',
      url: '/help/corrections',
    },
  ];
  // New users have not suggested any corrections yet.
  return notices.filter(({ type }) => type !== 'user_notice' || isTestUser(viewer));
}

export const notificationResolvers: Resolvers = {
  NotificationsArea: {
    newCount(_: unknown, __: unknown, context: Context) {
      const checked = context.world.checkedNotifications.get(context.viewer?.eid ?? '');
      const all = notificationsOf(context);
      // A viewer who has never checked sees at most 5, however long the list is. After that,
      // entries strictly newer than the checked date count, so the checked notification itself
      // does not.
      return checked === undefined
        ? Math.min(all.length, 5)
        : all.filter(({ createdAt }) => createdAt > checked).length;
    },
    checked(
      _: unknown,
      { lastCheckedNotificationEid }: { lastCheckedNotificationEid: string },
      { world, viewer }: Context,
    ) {
      // feedPage records the date of each entry that it returns, which is where this date comes
      // from. It can be found even when the notification has since vanished from the derived list.
      // An eid without a recorded date changes nothing, though the answer is still true.
      const checkedAt = world.cursors.get(lastCheckedNotificationEid);
      if (checkedAt !== undefined && viewer !== null)
        world.checkedNotifications.set(viewer.eid, checkedAt);
      return true;
    },
    notifications: (_: unknown, args: Feed, context: Context) =>
      feedPage(context.world, notificationsOf(context), args, eidOf),
    // Filters before paging, so a page is filled with conversations. Cursors go into the same map
    // as those of the full feed, which works because an entry has the same eid and date in both.
    commentsAndMentions: (_: unknown, args: Feed, context: Context) =>
      feedPage(
        context.world,
        notificationsOf(context).filter(({ type }) => conversationTypes.has(type)),
        args,
        eidOf,
      ),
    // The notice urls begin with a slash and become absolute here. The read mark is looked up by
    // type and eid joined, such as "announcementa1", and markNoticeAsRead must build the same key.
    notices: (_: unknown, __: unknown, { world, viewer, origin }: Context) =>
      viewer === null
        ? []
        : noticesOf(world, viewer).map(notice => ({
            ...notice,
            url: origin + notice.url,
            read: world.readNotices.of(viewer.eid).has(notice.type + notice.eid),
          })),
    markNoticeAsRead(
      _: unknown,
      { type, eid }: { type: string; eid: string },
      { world, viewer }: Context,
    ) {
      // Marking a notice again just replaces the date; it stays read.
      world.readNotices.of(viewer?.eid ?? '').set(type + eid, new Date());
      return true;
    },
  },
};
