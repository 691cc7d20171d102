import { apiClient } from '../core/apiClient';
import { QueryError } from '../core/QueryError';
import type { GalleryPhoto } from '../ui/gallery/PhotosViewGallery';
import { convertItem, convertPost } from '../util/convertRecords';
import type { PostRecord, RecentlyPopularItemRecord, UserRecord } from '../util/records';
import type { Key, Overview } from './makeOverviewPage';

export interface BestThemeUser {
  user: UserRecord & { followed: boolean };
  postsCount: number;
}

/** A topic such as ramen, which collects the reviews of several types of items. */
export interface Theme {
  eid: string;
  gid: string;
  name: string;
  /** The users who write the most reviews about it, the best first. */
  bestThemeUsers: BestThemeUser[];
  /** The server selects them at random for each request. */
  randomPostsWithPhotos: { eid: string; defaultPhoto: { uriSmallSquare: string } | null }[];
  recentlyPopularItems: RecentlyPopularItemRecord[];
}

/** A link may be wrong, and a theme may be deleted while its page is open. */
const NO_THEME = '존재하지 않는 카테고리입니다';

const THEME =
  '{eid gid name bestThemeUsers(first: 10) {user {USER_DEFAULT_FIELDS followed} postsCount} randomPostsWithPhotos {eid user {eid login name profileImageThumbUrl} defaultPhoto {eid uri uriSmallSquare width height} photos {eid uri uriSmall width height} body rating} recentlyPopularItems(first: 10) {RECENTLY_POPULAR_ITEM_FIELDS} posts(first: 10) {POST_ROW_FIELDS}}';

export async function loadTheme(key: Key): Promise<Overview<Theme>> {
  const { themes } = await ('gid' in key
    ? apiClient.query([`themes {theme(themeGid: ?) ${THEME}}`, key.gid])
    : apiClient.query([`themes {theme(themeEid: ?) ${THEME}}`, key.eid]));
  if (!themes.theme) throw new QueryError(NO_THEME);
  const { posts, recentlyPopularItems, ...theme } = themes.theme;
  return {
    subject: { ...theme, recentlyPopularItems: recentlyPopularItems.map(convertItem) },
    posts: posts.map(convertPost),
  };
}

export async function loadMoreThemePosts(
  themeEid: string,
  { tid }: PostRecord,
): Promise<PostRecord[]> {
  const { themes } = await apiClient.query([
    'themes {theme(themeEid: ?) {posts(first: 10, after: ?) {POST_ROW_FIELDS}}}',
    themeEid,
    tid,
  ]);
  if (!themes.theme) throw new QueryError(NO_THEME);
  return themes.theme.posts.map(convertPost);
}

export type ThemePhoto = GalleryPhoto & { tid: string };

const PHOTOS =
  '{eid tid user {eid login name profileImageThumbUrl} photos {eid uri uriSmall width height} body rating}';

/** Loads the first photo of each review that has one, 48 at a time. */
export async function loadThemePhotos(themeEid: string, last?: ThemePhoto): Promise<ThemePhoto[]> {
  const { themes } = await (last
    ? apiClient.query([
        `themes {theme(themeEid: ?){eid name postsWithPhotos(first:48, after: ?) ${PHOTOS}  }}`,
        themeEid,
        last.tid,
      ])
    : apiClient.query([
        `themes {theme(themeEid: ?){eid name postsWithPhotos(first:48) ${PHOTOS}  }}`,
        themeEid,
      ]));
  if (!themes.theme) throw new QueryError(NO_THEME);
  return themes.theme.postsWithPhotos.flatMap(post =>
    post.photos.slice(0, 1).map(photo => ({ ...photo, tid: post.tid, post })),
  );
}
