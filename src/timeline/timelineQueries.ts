import { apiClient } from '../core/apiClient';
import { convertItem, convertPlace, convertPost } from '../util/convertRecords';
import type { Received } from '../util/convertRecords';
import {
  POST_ROW_FIELDS,
  RECENTLY_POPULAR_ITEM_FIELDS,
  RECENTLY_POPULAR_PLACE_FIELDS,
  USER_DEFAULT_FIELDS,
} from '../util/fieldSets';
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

export interface ThemeSummary {
  eid: string;
  name: string;
  defaultPhoto: { uriSmallSquare: string } | null;
}

/** What a zone's feed holds. */
interface ZoneFeed {
  randomRecentlyPopularPlaces: RecentlyPopularPlaceRecord[];
  recommendedUsers: { user: RecommendedUser; zonePostsCount: number }[];
  posts: PostRecord[];
}

/** The first page of a feed with what stands above and between its posts. */
export interface FirstPage {
  allPosts: PostRecord[];
  randomRecentlyPopularPlaces?: RecentlyPopularPlaceRecord[];
  recentlyUpdatedThemes?: ThemeSummary[];
  randomRecentlyPopularItems?: RecentlyPopularItemRecord[];
  allRecommendedUsers: ZoneFeed['recommendedUsers'];
}

const ZONE_FEED = `randomRecentlyPopularPlaces { ${RECENTLY_POPULAR_PLACE_FIELDS} } recommendedUsers(first: 10) {user { ${USER_DEFAULT_FIELDS} followed} zonePostsCount} posts(first: 10) { ${POST_ROW_FIELDS} }`;

const convertPosts = (posts: Received<PostRecord>[]): PostRecord[] =>
  posts.map(post => convertPost<PostRecord>(post));

const convertZoneFeed = (feed: Received<ZoneFeed>): FirstPage => ({
  allPosts: convertPosts(feed.posts),
  randomRecentlyPopularPlaces: feed.randomRecentlyPopularPlaces.map(place =>
    convertPlace<RecentlyPopularPlaceRecord>(place),
  ),
  allRecommendedUsers: feed.recommendedUsers,
});

interface FollowingsAnswer {
  recommendedUsers: RecommendedUser[];
  posts: PostRecord[];
}

/** The posts of the people whom the viewer follows. */
export async function loadFollowingsPosts(): Promise<
  FollowingsAnswer & { favoriteZones: FavoriteZone[]; newCount: number }
> {
  const { timeline } = await apiClient.query<{
    timeline: Received<FollowingsAnswer> & { favoriteZones: FavoriteZone[]; newCount: number };
  }>([
    `timeline {favoriteZones {zone {eid isFavorite name photoUrlSmall} updated} recommendedUsers { ${USER_DEFAULT_FIELDS} followed} newCount posts(first: 10) { ${POST_ROW_FIELDS} }}`,
  ]);
  return { ...timeline, posts: convertPosts(timeline.posts) };
}

export async function loadNewFollowingsPosts(
  newest: PostRecord,
  background: boolean,
): Promise<FollowingsAnswer> {
  const { timeline } = await apiClient.query<{ timeline: Received<FollowingsAnswer> }>(
    [
      `timeline {recommendedUsers { ${USER_DEFAULT_FIELDS} followed} posts(last: 10, after: ?) { ${POST_ROW_FIELDS} }}`,
      newest.tid,
    ],
    { background },
  );
  return { ...timeline, posts: convertPosts(timeline.posts) };
}

/** The feed of the large zone around the position, which the server chooses. */
export async function loadFeedAround({
  latitude,
  longitude,
}: Coordinate): Promise<
  FirstPage & { eventBanners: EventBanner[]; nearbyLargeZones: Zone[]; largeZone: Zone }
> {
  const { timeline, map } = await apiClient.query<{
    timeline: { eventBanners: EventBanner[] };
    map: { cell: { nearbyLargeZones: Zone[]; largeZone: Zone & Received<ZoneFeed> } };
  }>([
    `timeline {eventBanners {eid title imageUrl urlType url}} map {cell(latitude: ?, longitude: ?) {s2r18Index nearbyLargeZones {eid name} largeZone {eid countryNid name zoomLevel location {latitude longitude} ${ZONE_FEED}}}}`,
    latitude,
    longitude,
  ]);
  const { nearbyLargeZones, largeZone } = map.cell;
  const { eid, name } = largeZone;
  return {
    ...timeline,
    nearbyLargeZones,
    largeZone: { eid, name },
    ...convertZoneFeed(largeZone),
  };
}

export async function loadFeed(type: FeedType, zone: Zone | null): Promise<FirstPage> {
  const options = { timeout: 20 };
  if (type === 'zone') {
    const { zones } = await apiClient.query<{ zones: { zone: Received<ZoneFeed> } }>(
      [`zones {zone(zoneEid: ?) {${ZONE_FEED}}}`, zone?.eid],
      options,
    );
    return convertZoneFeed(zones.zone);
  }
  if (type === 'all') {
    const { home } = await apiClient.query<{ home: { posts: Received<PostRecord>[] } }>(
      [`home {posts(first: 10) { ${POST_ROW_FIELDS} }}`],
      options,
    );
    return { allPosts: convertPosts(home.posts), allRecommendedUsers: [] };
  }
  const { themes, items } = await apiClient.query<{
    themes: {
      recentlyUpdatedThemes: ThemeSummary[];
      largeTheme: { randomRecentlyPopularItems: Received<RecentlyPopularItemRecord>[] } | null;
    };
    items: { posts: Received<PostRecord>[] };
  }>(
    [
      `themes {recentlyUpdatedThemes {eid name defaultPhoto {uriSmallSquare}} largeTheme {randomRecentlyPopularItems(first: 10) { ${RECENTLY_POPULAR_ITEM_FIELDS} }}} items {posts(first: 10) { ${POST_ROW_FIELDS} }}`,
    ],
    options,
  );
  return {
    allPosts: convertPosts(items.posts),
    recentlyUpdatedThemes: themes.recentlyUpdatedThemes,
    randomRecentlyPopularItems: (themes.largeTheme?.randomRecentlyPopularItems ?? []).map(item =>
      convertItem<RecentlyPopularItemRecord>(item),
    ),
    allRecommendedUsers: [],
  };
}

/** The server hears which post of the followings the viewer has seen last. */
export async function reportSeenPost(postEid: string): Promise<void> {
  await apiClient.query(['timeline {checked(lastCheckedPostEid: ?)}', postEid]);
}
