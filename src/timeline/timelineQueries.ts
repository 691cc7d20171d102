import { apiClient } from '../core/apiClient';
import { QueryError } from '../core/QueryError';
import type { POST_ROW_FIELDS, RECENTLY_POPULAR_PLACE_FIELDS, UrlType } from '../util/apiTypes';
import { convertItem, convertPlace, convertPost } from '../util/convertRecords';
import type {
  Coordinate,
  PostRecord,
  RecentlyPopularItemRecord,
  RecentlyPopularPlaceRecord,
  UserRecord,
} from '../util/records';

/** The type of a feed: the posts of one zone, of everybody, or about items. */
export type FeedType = 'zone' | 'all' | 'item';

export interface Zone {
  eid: string;
  name: string;
}

export type RecommendedUser = UserRecord & { followed: boolean };

export interface FavoriteZone {
  zone: { eid: string; isFavorite: boolean; name: string; photoUrlSmall: string | null };
  /** The zone has posts that the viewer has not seen. */
  updated: boolean;
}

export interface EventBanner {
  eid: string;
  title: string;
  imageUrl: string;
  urlType: UrlType;
  url: string;
}

interface ThemeSummary {
  eid: string;
  name: string;
  defaultPhoto: { uriSmallSquare: string } | null;
}

/** A user who writes much about a zone. */
interface ZoneUser {
  user: RecommendedUser;
  zonePostsCount: number;
}

/** The first page of a feed, with the content above and between the posts. */
export interface FirstPage {
  allPosts: PostRecord[];
  randomRecentlyPopularPlaces?: RecentlyPopularPlaceRecord[];
  recentlyUpdatedThemes?: ThemeSummary[];
  randomRecentlyPopularItems?: RecentlyPopularItemRecord[];
  allRecommendedUsers: ZoneUser[];
}

const ZONE_FEED =
  'randomRecentlyPopularPlaces { RECENTLY_POPULAR_PLACE_FIELDS } recommendedUsers(first: 10) {user { USER_DEFAULT_FIELDS followed} zonePostsCount} posts(first: 10) { POST_ROW_FIELDS }';

interface ZoneFeed {
  randomRecentlyPopularPlaces: RECENTLY_POPULAR_PLACE_FIELDS[] | null;
  recommendedUsers: ZoneUser[];
  posts: POST_ROW_FIELDS[];
}

const convertZoneFeed = (feed: ZoneFeed): FirstPage => ({
  allPosts: feed.posts.map(convertPost),
  randomRecentlyPopularPlaces: feed.randomRecentlyPopularPlaces?.map(convertPlace) ?? [],
  allRecommendedUsers: feed.recommendedUsers,
});

/** What depends on the position of the map. */
export interface Surroundings {
  eventBanners: EventBanner[];
  s2r18Index: string | null;
  nearbyLargeZones: Zone[];
  /** Null at sea and abroad. */
  largeZone: Zone | null;
}

interface NewFollowingsPosts {
  followingsPosts: PostRecord[];
  followingsRecommendedUsers: RecommendedUser[];
}

interface FollowingsFeed extends NewFollowingsPosts {
  favoriteZones: FavoriteZone[];
  newFollowingsPostsCount: number;
}

/** Loads the posts of the users whom the viewer follows. */
export async function loadFollowingsPosts(): Promise<FollowingsFeed> {
  const { timeline } = await apiClient.query([
    'timeline {favoriteZones {zone {eid isFavorite name photoUrlSmall} updated} recommendedUsers { USER_DEFAULT_FIELDS followed} newCount posts(first: 10) { POST_ROW_FIELDS }}',
  ]);
  return {
    favoriteZones: timeline.favoriteZones,
    followingsRecommendedUsers: timeline.recommendedUsers,
    newFollowingsPostsCount: timeline.newCount,
    followingsPosts: timeline.posts.map(convertPost),
  };
}

export async function loadMoreFollowingsPosts(last: PostRecord): Promise<PostRecord[]> {
  const { timeline } = await apiClient.query([
    'timeline {posts(first: 10, after: ?) { POST_ROW_FIELDS }}',
    last.tid,
  ]);
  return timeline.posts.map(convertPost);
}

export async function loadNewFollowingsPosts(
  newest: PostRecord,
  background: boolean,
): Promise<NewFollowingsPosts> {
  const { timeline } = await apiClient.query(
    [
      'timeline {recommendedUsers { USER_DEFAULT_FIELDS followed} posts(last: 10, after: ?) { POST_ROW_FIELDS }}',
      newest.tid,
    ],
    { background },
  );
  return {
    followingsRecommendedUsers: timeline.recommendedUsers,
    followingsPosts: timeline.posts.map(convertPost),
  };
}

/** Loads the feed of the large zone around a position. `firstPage` is null if there is no such zone. */
export async function loadFeedAround({
  latitude,
  longitude,
}: Coordinate): Promise<{ surroundings: Surroundings; firstPage: FirstPage | null }> {
  const { timeline, map } = await apiClient.query([
    `timeline {eventBanners {eid title imageUrl urlType url}} map {cell(latitude: ?, longitude: ?) {s2r18Index nearbyLargeZones {eid name} largeZone {eid countryNid name zoomLevel location {latitude longitude} ${ZONE_FEED}}}}`,
    latitude,
    longitude,
  ]);
  const { s2r18Index, nearbyLargeZones, largeZone } = map.cell;
  return {
    surroundings: {
      eventBanners: timeline.eventBanners,
      s2r18Index,
      nearbyLargeZones,
      largeZone: largeZone && { eid: largeZone.eid, name: largeZone.name },
    },
    firstPage: largeZone && convertZoneFeed(largeZone),
  };
}

export async function loadFeed(type: FeedType, zone: Zone | null): Promise<FirstPage> {
  const options = { timeout: 20 };
  if (type === 'zone' && zone) {
    const { zones } = await apiClient.query(
      [`zones {zone(zoneEid: ?) {${ZONE_FEED}}}`, zone.eid],
      options,
    );
    if (!zones.zone) throw new QueryError('SERVER_ERROR');
    return convertZoneFeed(zones.zone);
  }
  if (type === 'item') {
    const { themes, items } = await apiClient.query(
      [
        'themes {recentlyUpdatedThemes {eid name defaultPhoto {uriSmallSquare}} largeTheme {randomRecentlyPopularItems(first: 10) { RECENTLY_POPULAR_ITEM_FIELDS }}} items {posts(first: 10) { POST_ROW_FIELDS }}',
      ],
      options,
    );
    return {
      allPosts: items.posts.map(convertPost),
      recentlyUpdatedThemes: themes.recentlyUpdatedThemes,
      randomRecentlyPopularItems:
        themes.largeTheme?.randomRecentlyPopularItems?.map(convertItem) ?? [],
      allRecommendedUsers: [],
    };
  }
  const { home } = await apiClient.query(['home {posts(first: 10) { POST_ROW_FIELDS }}'], options);
  return { allPosts: home.posts.map(convertPost), allRecommendedUsers: [] };
}

export async function loadMoreOfFeed(
  type: FeedType,
  zone: Zone | null,
  { tid }: PostRecord,
): Promise<PostRecord[]> {
  if (type === 'zone' && zone) {
    const { zones } = await apiClient.query([
      'zones {zone(zoneEid: ?) {posts(first: 10, after: ?) {POST_ROW_FIELDS}}}',
      zone.eid,
      tid,
    ]);
    return zones.zone?.posts.map(convertPost) ?? [];
  }
  const { posts } =
    type === 'item'
      ? (await apiClient.query(['items {posts(first: 10, after: ?) { POST_ROW_FIELDS }}', tid]))
          .items
      : (await apiClient.query(['home {posts(first: 10, after: ?) { POST_ROW_FIELDS }}', tid]))
          .home;
  return posts.map(convertPost);
}

export interface LargeZone extends Zone {
  photoUrl: string | null;
}

/** Loads all large zones, grouped by region. */
export async function loadLargeZoneGroups(): Promise<{ name: string; largeZones: LargeZone[] }[]> {
  const { zones } = await apiClient.query(
    ['zones {largeZoneGroups {name largeZones {eid name photoUrl}}}'],
    { timeout: 20 },
  );
  return zones.largeZoneGroups;
}

/** Loads the current numbers of likes and comments of a post; null if it no longer exists. */
export async function loadPostInfo(
  eid: string,
): Promise<Pick<PostRecord, 'likesCount' | 'commentsCount'> | null> {
  const { timeline } = await apiClient.query([
    'timeline {postInfo(postEid: ?) {likesCount commentsCount}}',
    eid,
  ]);
  return timeline.postInfo;
}

/** Reports the last post of the followed users that the viewer has seen. */
export async function reportSeenPost(postEid: string): Promise<void> {
  await apiClient.query(['timeline {checked(lastCheckedPostEid: ?)}', postEid]);
}

/** Loads ten posts with the tag: the newest ones, or those after `last`. */
export async function loadTaggedPosts(tagName: string, last?: PostRecord): Promise<PostRecord[]> {
  const { timeline } = await (last
    ? apiClient.query([
        'timeline {taggedPosts(tagName: ?, first: 10, after: ?) {POST_ROW_FIELDS}}',
        tagName,
        last.tid,
      ])
    : apiClient.query([
        'timeline {taggedPosts(tagName: ?, first: 10) {POST_ROW_FIELDS}}',
        tagName,
      ]));
  return timeline.taggedPosts.map(convertPost);
}
