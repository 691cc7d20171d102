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

/** Links know a user by the handle, all else by `eid`. */
type UserKey = { userEid: string } | { userLogin: string };

export interface UserPageAnswer {
  user: UserPageRecord;
  mostActiveZonesOrThemes: ZoneOrThemeFilter[];
  posts: PostRecord[];
}

/** The user with the first reviews; those whom a link names may never have been there. */
export async function loadUserPage(
  key: UserKey,
  selected: ZoneOrThemeFilter | null,
): Promise<UserPageAnswer> {
  const { filter, filterEid } = filterArguments(selected);
  const answer = await ('userEid' in key
    ? apiClient.query([
        `user(userEid: ?) {USER_PAGE_FIELDS mostActiveZonesOrThemes {type eid name postsCount zoomLevel location {latitude longitude}} posts(${filter}first: 10) {POST_ROW_FIELDS}}`,
        key.userEid,
        ...filterEid,
      ])
    : apiClient.query([
        'user(userLogin: ?) {USER_PAGE_FIELDS mostActiveZonesOrThemes {type eid name postsCount zoomLevel location {latitude longitude}} posts(first: 10) {POST_ROW_FIELDS}}',
        key.userLogin,
      ]));
  if (!answer.user) throw new QueryError('USER_NOT_FOUND');
  const { mostActiveZonesOrThemes, posts, ...user } = answer.user;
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

export const MAP_PAGE_LENGTH = 1000;

/** The reviews for the map, behind the one with this number or from the newest on. */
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

/** 30 people at first, then 20 more behind the last one. */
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

/** A like of the viewer's. Its own id is the place in the list. */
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
