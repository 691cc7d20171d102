import { apiClient } from '../core/apiClient';
import { QueryError } from '../core/QueryError';
import { convertPlace, convertPost } from '../util/convertRecords';
import type {
  Coordinate,
  PlaceRecord,
  PostRecord,
  RecentlyPopularPlaceRecord,
  UserRecord,
} from '../util/records';
import type { Key, Overview } from './makeOverviewPage';

/** A user who has written many reviews about a zone this season. */
export interface ZoneSeasonMaster {
  user: UserRecord & { followed: boolean };
  /** The rank, from 1. */
  no: number;
  /** Whether the user meets the rules of the season. */
  qualified: boolean;
  /** The number of reviews that count this season; 0 or null while the service hides it. */
  uniqueEffectivePostsCount: number | null;
  /** The number of all reviews that the user has written about the zone. */
  zonePostsCount: number;
}

/** A neighbourhood with its most active users and its popular places. */
export interface Zone {
  eid: string;
  name: string;
  isFavorite: boolean;
  zoomLevel: number;
  location: Coordinate;
  seasonRanking: { seasonName: string; zoneMasters: ZoneSeasonMaster[] };
  recentlyPopularPlaces: RecentlyPopularPlaceRecord[];
  newlyOpenedPlaces: PlaceRecord[];
}

/** A link may be wrong, and a zone may be deleted while its page is open. */
const NO_ZONE = '존재하지 않는 동네입니다';

const ZONE =
  '{eid gid isFavorite name countryNid zoomLevel location {latitude longitude} defaultPhoto {uriSmall} seasonRanking {seasonName enabled zoneMasters(first: 10) {user {USER_DEFAULT_FIELDS followed} no qualified uniqueEffectivePostsCount zonePostsCount}} recentlyPopularPlaces {RECENTLY_POPULAR_PLACE_FIELDS} newlyOpenedPlaces {PLACE_ROW_FIELDS} posts(first: 10) {POST_ROW_FIELDS} mostPopularPlaces(first: 10) {PLACE_DEFAULT_FIELDS}}';

export async function loadZone(key: Key): Promise<Overview<Zone>> {
  const { zones } = await ('gid' in key
    ? apiClient.query([`zones {zone(zoneGid: ?) ${ZONE}}`, key.gid])
    : apiClient.query([`zones {zone(zoneEid: ?) ${ZONE}}`, key.eid]));
  if (!zones.zone) throw new QueryError(NO_ZONE);
  const { posts, recentlyPopularPlaces, newlyOpenedPlaces, ...zone } = zones.zone;
  return {
    subject: {
      ...zone,
      recentlyPopularPlaces: recentlyPopularPlaces.map(convertPlace),
      newlyOpenedPlaces: newlyOpenedPlaces.map(convertPlace),
    },
    posts: posts.map(convertPost),
  };
}

export async function loadMoreZonePosts(
  zoneEid: string,
  { tid }: PostRecord,
): Promise<PostRecord[]> {
  const { zones } = await apiClient.query([
    'zones {zone(zoneEid: ?) {posts(first: 10, after: ?) {POST_ROW_FIELDS}}}',
    zoneEid,
    tid,
  ]);
  if (!zones.zone) throw new QueryError(NO_ZONE);
  return zones.zone.posts.map(convertPost);
}

/** Returns false if the server has not marked the zone. */
export async function markFavorite(zoneEid: string): Promise<boolean> {
  return (await apiClient.query(['zones {markFavorite(zoneEid: ?)}', zoneEid])).zones.markFavorite;
}

export async function unmarkFavorite(zoneEid: string): Promise<boolean> {
  const { zones } = await apiClient.query(['zones {unmarkFavorite(zoneEid: ?)}', zoneEid]);
  return zones.unmarkFavorite;
}
