/*
 * Answers GraphQL queries about zones: those near a point, their places and posts, their season
 * ranking and the viewer's favourites. Zones have two levels. A large zone has a null
 * `largeZoneEid`, and a small one names its large zone there. A place stores a single `zoneEid`,
 * from which `isInZone` works out both levels, and a post belongs to a zone through its place.
 * Lists and rankings are worked out anew for each query; the favourites are the only data changed
 * here.
 */
import { wgs84Distance } from '../src/util/mapMath';
import type { Coordinate } from '../src/util/records';
import type { Context, Resolvers } from './context';
import type { StoredPlace } from './data/places';
import type { StoredPhoto, StoredPost } from './data/posts';
import type { World } from './data/world';
import type { StoredZone } from './data/zones';
import { feedPage, nearest } from './lists';
import { seasonName } from './notification';
import { tidOf, visibleTo } from './post';
import { authorsOf, shuffled } from './theme';

export const largeZones = (world: World) =>
  [...world.zones.values()].filter(({ largeZoneEid }) => largeZoneEid === null);
export const smallZones = (world: World) =>
  [...world.zones.values()].filter(({ largeZoneEid }) => largeZoneEid !== null);

/**
 * Only the `eid` is needed, so callers that have no full record can pass `{ eid }`.
 */
type Zone = Pick<StoredZone, 'eid'>;

/** Whether the place lies in this neighbourhood or district. */
export function isInZone(world: World, { zoneEid }: StoredPlace, { eid }: Zone): boolean {
  // A place in small zone A of large zone L matches A and L, but no other small zone of L.
  return zoneEid === eid || world.zones.get(zoneEid ?? '')?.largeZoneEid === eid;
}

/**
 * Only places are looked up, so a post about an item, or about nothing, belongs to no zone.
 */
export function isAboutZone(world: World, { subjectEid }: StoredPost, zone: Zone): boolean {
  const place = world.places.get(subjectEid ?? '');
  return place !== undefined && isInZone(world, place, zone);
}

/**
 * Either id is enough. One that is left out does not get in the way of the other.
 */
function findZone(world: World, args: { zoneEid?: string; zoneGid?: string }): StoredZone | null {
  return (
    [...world.zones.values()].find(
      ({ eid, gid }) => eid === args.zoneEid || gid === args.zoneGid,
    ) ?? null
  );
}

/**
 * Most popular first. The resolvers below rely on this order when they cut the list with `slice`.
 */
const placesIn = (world: World, zone: StoredZone) =>
  [...world.places.values()]
    .filter(place => isInZone(world, place, zone) && place.status === 'open')
    .toSorted((a, b) => b.popularity - a.popularity);

/**
 * Depends on the viewer as well as the zone, since `visibleTo` filters the posts first. Rankings
 * and recommendations built on it can therefore differ between viewers.
 */
const postsIn = (context: Context, zone: StoredZone): StoredPost[] =>
  visibleTo(context, context.world.posts.all).filter(post =>
    isAboutZone(context.world, post, zone),
  );

/**
 * Built from the zone's `eid` alone, so the same zone has the same photo each time. `postEid` is
 * null because no post contains it.
 */
function photoOf(zone: StoredZone): StoredPhoto {
  return {
    eid: `photo${zone.eid}`,
    path: `/pictures/food/${zone.eid}.jpg`,
    kind: 'food',
    width: 1080,
    height: 810,
    postEid: null,
  };
}

/** Its season ends within three days, when the service hides the post counts of the top three. */
const closingZone = '한남동';

/** The season ranking, by the number of different places in the zone reviewed in the last 90 days. */
function mastersOf(context: Context, zone: StoredZone) {
  // The 90 days are counted back from the start of the sandbox, not from the time of the query.
  // There is no upper limit, so reviews written since the start count too.
  const { startedAt } = context.world;
  const seasonStart = new Date(startedAt.getTime() - 90 * 86_400_000);
  const posts = postsIn(context, zone);
  const recent = posts.filter(({ createdAt }) => createdAt > seasonStart);
  // Starts from the authors of all posts in the zone, so someone without a recent review is still
  // listed, with 0 places. Ranks and `qualified` come from the real counts, before the closing
  // zone hides them: a leader with 12 places there shows 0, but keeps `no` 1 and stays qualified.
  return authorsOf(context.world, posts)
    .map(({ user, postsCount }) => {
      const seasonPosts = recent.filter(({ userEid }) => userEid === user?.eid);
      // A place counts once, however often it was reviewed: seven reviews of four places give 4.
      const placesCount = new Set(seasonPosts.map(({ subjectEid }) => subjectEid)).size;
      return { user, zonePostsCount: postsCount, uniqueEffectivePostsCount: placesCount };
    })
    .toSorted((a, b) => b.uniqueEffectivePostsCount - a.uniqueEffectivePostsCount)
    .map((master, index) => ({
      ...master,
      uniqueEffectivePostsCount:
        zone.name === closingZone && index < 3 ? 0 : master.uniqueEffectivePostsCount,
      no: index + 1,
      qualified: master.uniqueEffectivePostsCount >= 5, // as the rules on the page say
    }));
}

/** A point has no large zone if none is this close, as at sea and abroad (metres). */
const LARGE_ZONE_REACH = 30_000;

/**
 * Keeps the order of `nearest`, which `largeZone` relies on when it takes the first entry. The
 * limit itself is excluded: a zone at 29,999 metres stays, one at 30,000 does not.
 */
const nearbyLargeZones = (cell: Coordinate, _: unknown, { world }: Context) =>
  nearest(largeZones(world), cell).filter(
    ({ location }) => wgs84Distance(cell, location) < LARGE_ZONE_REACH,
  );

type First = { first: number };

/**
 * The title is encoded because spaces, "&" or Korean letters can't stand as they are in a query
 * string.
 */
const bannerPath = (eid: string, title: string) =>
  `/pictures/banner/${eid}.jpg?name=${encodeURIComponent(title)}&height=300`;

/**
 * Makes the resolver for one direction. Repeating a change does no harm: a second call to mark a
 * zone only renews its date, and removing one that is not a favourite still returns true.
 */
function setFavorite(isFavorite: boolean) {
  return (_: unknown, { zoneEid }: { zoneEid: string }, { world, viewer }: Context) => {
    const favorites = world.favoriteZones.of(viewer?.eid ?? '');
    if (isFavorite) favorites.set(zoneEid, new Date());
    else favorites.delete(zoneEid);
    return true;
  };
}

export const zoneResolvers: Resolvers = {
  MapCell: {
    // Unlike the large zones, these have no distance limit, so a point far out at sea still gets
    // its `first` nearest ones.
    nearbySmallZones: (cell: Coordinate, { first }: First, { world }: Context) =>
      nearest(smallZones(world), cell).slice(0, first),
    nearbyLargeZones,
    largeZone: (cell: Coordinate, _: unknown, context: Context) =>
      nearbyLargeZones(cell, _, context)[0] ?? null,
  },

  ZonesArea: {
    largeZoneGroups(_: unknown, __: unknown, { world }: Context) {
      const zones = largeZones(world);
      // A `Set` keeps the order of insertion, so groups appear in the order of their first zone.
      return [...new Set(zones.map(({ groupName }) => groupName))].map(name => ({
        name,
        largeZones: zones.filter(({ groupName }) => groupName === name),
      }));
    },
    zone: (_: unknown, args: { zoneEid?: string; zoneGid?: string }, { world }: Context) =>
      findZone(world, args),
    markFavorite: setFavorite(true),
    unmarkFavorite: setFavorite(false),
  },

  ZoneRecord: {
    isFavorite: ({ eid }: StoredZone, _: unknown, { world, viewer }: Context) =>
      viewer !== null && world.favoriteZones.of(viewer.eid).has(eid),
    defaultPhoto: photoOf,
    photoUrl: (zone: StoredZone, _: unknown, { origin }: Context) => origin + photoOf(zone).path,
    photoUrlSmall: (zone: StoredZone, _: unknown, { origin }: Context) =>
      `${origin}${photoOf(zone).path}?size=480`,
    smallZones: (zone: StoredZone, _: unknown, { world }: Context) =>
      smallZones(world)
        .filter(({ largeZoneEid }) => largeZoneEid === zone.eid)
        .toSorted((a, b) => a.name.localeCompare(b.name, 'ko')),

    posts: (zone: StoredZone, args: First & { after?: string }, context: Context) =>
      feedPage(context.world, postsIn(context, zone), args, tidOf),
    recentlyPopularPlaces: (zone: StoredZone, _: unknown, { world }: Context) =>
      placesIn(world, zone).slice(0, 10),
    // Shuffles the 20 most popular places and then takes 10: the choice varies, but nothing below
    // rank 20 gets in.
    randomRecentlyPopularPlaces: (zone: StoredZone, _: unknown, { world }: Context) =>
      shuffled(placesIn(world, zone).slice(0, 20)).slice(0, 10),
    newlyOpenedPlaces: (zone: StoredZone, _: unknown, { world }: Context) =>
      placesIn(world, zone).filter(({ newlyOpened }) => newlyOpened),
    mostPopularPlaces: (zone: StoredZone, { first }: First, { world }: Context) =>
      placesIn(world, zone).slice(0, first),
    // Authors without a user record and the viewer are removed before the cut, so they don't use
    // up any of the `first` places.
    recommendedUsers: (zone: StoredZone, { first }: First, context: Context) =>
      authorsOf(context.world, postsIn(context, zone))
        .filter(({ user }) => user !== undefined && user.eid !== context.viewer?.eid)
        .slice(0, first)
        .map(({ user, postsCount }) => ({ user, zonePostsCount: postsCount })),
    seasonRanking: (zone: StoredZone, _: unknown, context: Context) => ({
      seasonName: seasonName(context.world.startedAt),
      enabled: true,
      masters: mastersOf(context, zone),
    }),
  },

  SeasonRanking: {
    // Cuts the finished ranking, so a smaller `first` changes neither the ranks nor who is
    // qualified.
    zoneMasters: ({ masters }: { masters: object[] }, { first }: First) => masters.slice(0, first),
  },

  TimelineArea: {
    // Zones come in the order in which they were marked. An `eid` that matches no zone is left
    // out.
    favoriteZones: (_: unknown, __: unknown, { world, viewer }: Context) =>
      [...world.favoriteZones.of(viewer?.eid ?? '').keys()]
        .map(eid => world.zones.get(eid))
        .filter(zone => zone !== undefined)
        .map(zone => ({ zone, updated: false })),
    recommendedUsers(_: unknown, __: unknown, { world, viewer }: Context) {
      const followees = world.follows.of(viewer?.eid ?? '');
      // Looks at the first 300 posts of the store only, whatever their zone. Users whom the viewer
      // already follows are removed before the cut to ten, so others can move up.
      return authorsOf(world, world.posts.all.slice(0, 300))
        .map(({ user }) => user)
        .filter(user => user !== undefined && user.eid !== viewer?.eid && !followees.has(user.eid))
        .slice(0, 10);
    },
    // Each title appears twice, as text and in the path of its picture, so both have to be changed
    // together.
    eventBanners: (_: unknown, __: unknown, { origin }: Context) => [
      {
        eid: 'b1',
        title: '칼국수 지도 만들기',
        imageUrl: `${origin}${bannerPath('b1', '칼국수 지도 만들기')}`,
        urlType: 'internal',
        url: `${origin}/posts/tag/${encodeURIComponent('면요리')}`,
      },
      {
        eid: 'b2',
        title: '첫 리뷰를 남겨 보세요',
        imageUrl: `${origin}${bannerPath('b2', '첫 리뷰를 남겨 보세요')}`,
        urlType: 'external',
        url: `${origin}/help/first-post`,
      },
      {
        eid: 'b3',
        title: '누비코 소식 모아 보기',
        imageUrl: `${origin}${bannerPath('b3', '누비코 소식 모아 보기')}`,
        urlType: 'browser',
        url: `${origin}/help/news`,
      },
      {
        eid: 'b4',
        title: '우리 동네 맛집 랭킹',
        imageUrl: `${origin}${bannerPath('b4', '우리 동네 맛집 랭킹')}`,
        urlType: 'internal',
        url: `${origin}/rankings/zone/korea/Zn2/Kall`,
      },
    ],
  },
};
