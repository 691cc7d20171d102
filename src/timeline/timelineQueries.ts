import { apiClient } from '../core/apiClient';
import { QueryError } from '../core/QueryError';
import type { POST_ROW_FIELDS, RECENTLY_POPULAR_PLACE_FIELDS } from '../util/apiTypes';
import { convertItem, convertPlace, convertPost } from '../util/convertRecords';
import type {
  Coordinate,
  PostRecord,
  RecentlyPopularItemRecord,
  RecentlyPopularPlaceRecord,
  UserRecord,
} from '../util/records';

/** The posts of one zone, of everybody, or about items. */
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
  urlType: string;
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

/** The posts of one zone, of everybody, or about items, with what stands above and between them. */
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

/** What is around the middle of the map. */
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

/** The posts of the people whom the viewer follows. */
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

/** The feed of the large zone around the position; there is none where there is no such zone. */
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

/** All large zones, by the part of the country. */
export async function loadLargeZoneGroups(): Promise<{ name: string; largeZones: LargeZone[] }[]> {
  const { zones } = await apiClient.query(
    ['zones {largeZoneGroups {name largeZones {eid name photoUrl}}}'],
    { timeout: 20 },
  );
  return zones.largeZoneGroups;
}

/** How many like the post and talk about it by now; null when it is gone. */
export async function loadPostInfo(
  eid: string,
): Promise<Pick<PostRecord, 'likesCount' | 'commentsCount'> | null> {
  const { timeline } = await apiClient.query([
    'timeline {postInfo(postEid: ?) {likesCount commentsCount}}',
    eid,
  ]);
  return timeline.postInfo;
}

/** The server hears which post of the followings the viewer has seen last. */
export async function reportSeenPost(postEid: string): Promise<void> {
  await apiClient.query(['timeline {checked(lastCheckedPostEid: ?)}', postEid]);
}

/** Ten posts with the tag, from the newest on or from behind `last`. */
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
