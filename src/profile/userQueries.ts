import { apiClient } from '../core/apiClient';
import { filterArguments } from '../core/postFilter';
import { QueryError } from '../core/QueryError';
import { convertListedUser, convertPost } from '../util/convertRecords';
import type {
  ListedUserRecord,
  MapPostRecord,
  PostRecord,
  UserPageRecord,
  ZoneOrThemeFilter,
} from '../util/records';

/** Links identify a user by login name, everything else by `eid`. */
type UserKey = { userEid: string } | { userLogin: string };

export interface UserPageResponse {
  user: UserPageRecord;
  mostActiveZonesOrThemes: ZoneOrThemeFilter[];
  posts: PostRecord[];
}

/** Loads a user with the first reviews. A link may name a user who does not exist. */
export async function loadUserPage(
  key: UserKey,
  selected: ZoneOrThemeFilter | null,
): Promise<UserPageResponse> {
  const { filter, filterEid } = filterArguments(selected);
  const response = await ('userEid' in key
    ? apiClient.query([
        `user(userEid: ?) {USER_PAGE_FIELDS mostActiveZonesOrThemes {type eid name postsCount zoomLevel location {latitude longitude}} posts(${filter}first: 10) {POST_ROW_FIELDS}}`,
        key.userEid,
        ...filterEid,
      ])
    : apiClient.query([
        'user(userLogin: ?) {USER_PAGE_FIELDS mostActiveZonesOrThemes {type eid name postsCount zoomLevel location {latitude longitude}} posts(first: 10) {POST_ROW_FIELDS}}',
        key.userLogin,
      ]));
  if (!response.user) throw new QueryError('USER_NOT_FOUND');
  const { mostActiveZonesOrThemes, posts, ...user } = response.user;
  return { user, mostActiveZonesOrThemes, posts: posts.map(convertPost) };
}

export async function loadUserPosts(
  userEid: string,
  selected: ZoneOrThemeFilter | null,
  after: number,
): Promise<PostRecord[]> {
  const { filter, filterEid } = filterArguments(selected);
  const { user } = await apiClient.query([
    `user(userEid: ?) {posts(${filter}first: 10, after: ?) {POST_ROW_FIELDS}}`,
    userEid,
    ...filterEid,
    after,
  ]);
  return (user?.posts ?? []).map(convertPost);
}

const MAP_PAGE_LENGTH = 1000;

/** Loads reviews for the map, starting after the review number `after` or with the newest. */
export async function loadMapPosts(
  userEid: string,
  after: number | undefined,
): Promise<MapPostRecord[]> {
  const { user } = await (after === undefined
    ? apiClient.query([
        `user(userEid: ?) {posts(first: ${MAP_PAGE_LENGTH}) {MAP_POST_FIELDS}}`,
        userEid,
      ])
    : apiClient.query([
        `user(userEid: ?) {posts(first: ${MAP_PAGE_LENGTH}, after: ?) {MAP_POST_FIELDS}}`,
        userEid,
        after,
      ]));
  return (user?.posts ?? []).map(convertPost);
}

export type FollowList = 'followees' | 'followers';

/** The first page has 30 users, all others 20. */
export async function loadFollowList(
  list: FollowList,
  userEid: string,
  after: string | undefined,
): Promise<ListedUserRecord[]> {
  const { user } = await (after === undefined
    ? apiClient.query([
        `user(userEid: ?) {${list}(first: 30) {USER_DEFAULT_FIELDS followed}}`,
        userEid,
      ])
    : apiClient.query([
        `user(userEid: ?) {${list}(first: 20, after: ?) {USER_DEFAULT_FIELDS followed}}`,
        userEid,
        after,
      ]));
  if (!user) return [];
  const people = 'followees' in user ? user.followees : user.followers;
  return people.map(convertListedUser);
}

export type PostFilter = ZoneOrThemeFilter & { defaultPhoto: { uriSmallSquare: string } | null };

export async function loadPostFilters(userEid: string): Promise<PostFilter[]> {
  const { user } = await apiClient.query([
    'user(userEid: ?) {mostActiveZonesOrThemes(first: 50) {type eid name postsCount defaultPhoto {uriSmallSquare} zoomLevel location {latitude longitude}}}',
    userEid,
  ]);
  return user?.mostActiveZonesOrThemes ?? [];
}

/** A like of the viewer. Its own id is the cursor for the next page. */
interface LikedPost {
  eid: string;
  post: PostRecord;
}

export async function loadLikedPosts(after: string | undefined): Promise<LikedPost[]> {
  const { me } = await (after === undefined
    ? apiClient.query(['me {likedPosts(first: 10) {eid post {POST_ROW_FIELDS}}}'])
    : apiClient.query([
        'me {likedPosts(first: 10, after: ?) {eid post {POST_ROW_FIELDS}}}',
        after,
      ]));
  return me.likedPosts.map(({ eid, post }) => ({ eid, post: convertPost(post) }));
}
