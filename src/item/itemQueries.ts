import { apiClient } from '../core/apiClient';
import { QueryError } from '../core/QueryError';
import type { SubjectWithPosts } from '../subject/subjectSource';
import type { GalleryPhoto } from '../ui/gallery/PhotosViewGallery';
import type { PostSortKey } from '../util/apiTypes';
import { convertItem, convertPost, postOfItem } from '../util/convertRecords';
import type { ItemPageRecord, PagePostRecord, PostRecord } from '../util/records';

const NO_ITEM = '존재하지 않는 상품입니다';

/** Loads an item with its first three posts. Links contain its short `gid` instead of the `eid`. */
export async function loadItem(
  key: { eid: string } | { gid: string },
  sortKey: PostSortKey,
): Promise<SubjectWithPosts<ItemPageRecord>> {
  const { items } = await ('eid' in key
    ? apiClient.query([
        'items {item(itemEid: ?, loadFriendRatingsOrSaves: true) {ITEM_PAGE_FIELDS posts(sortKey: ?, first: 3) {POST_ROW_FIELDS_FOR_PLACE_OR_ITEM_PAGE}}}',
        key.eid,
        sortKey,
      ])
    : apiClient.query([
        'items {item(itemGid: ?, loadFriendRatingsOrSaves: true) {ITEM_PAGE_FIELDS posts(sortKey: ?, first: 3) {POST_ROW_FIELDS_FOR_PLACE_OR_ITEM_PAGE}}}',
        key.gid,
        sortKey,
      ]));
  if (!items.item) throw new QueryError(NO_ITEM);
  const { posts, ...received } = items.item;
  const subject = convertItem(received);
  return { subject, posts: posts.map(post => postOfItem(convertPost(post), subject)) };
}

/** Loads ten posts, starting at `offset`. */
export async function loadItemPosts(
  itemEid: string,
  sortKey: PostSortKey,
  offset: number,
): Promise<PagePostRecord[]> {
  const { items } = await (offset === 0
    ? apiClient.query([
        'items {item(itemEid: ?) {posts(sortKey: ?, first: 10) {POST_ROW_FIELDS}}}',
        itemEid,
        sortKey,
      ])
    : apiClient.query([
        'items {item(itemEid: ?) {posts(sortKey: ?, first: 10, offset: ?) {POST_ROW_FIELDS}}}',
        itemEid,
        sortKey,
        offset,
      ]));
  return (items.item?.posts ?? []).map(convertPost);
}

/**
 * Loads the viewer's own posts about the item. The first page has only the latest one, all others have ten.
 */
export async function loadUserPosts(
  itemEid: string,
  last: PostRecord | undefined,
): Promise<PostRecord[]> {
  const { items } = await (last
    ? apiClient.query([
        'items {item(itemEid: ?) {userPosts(first: 10, after: ?) {POST_ROW_FIELDS}}}',
        itemEid,
        last.tid,
      ])
    : apiClient.query([
        'items {item(itemEid: ?) {userPosts(first: 1) {tid POST_ROW_FIELDS}}}',
        itemEid,
      ]));
  return (items.item?.userPosts ?? []).map(convertPost);
}

const GALLERY =
  'eid uri width height post{eid user {eid login name profileImageThumbUrl} photos {eid uri uriSmall width height} body rating}';

/** Loads the first 48 photos, and the total number. */
export async function loadPhotos(
  itemEid: string,
): Promise<{ photos: GalleryPhoto[]; photosCount: number }> {
  const { items } = await apiClient.query([
    `items {item(itemEid: ?) {eid photos(first: 48) {${GALLERY}} photosCount}}`,
    itemEid,
  ]);
  if (!items.item) throw new QueryError(NO_ITEM);
  return items.item;
}

/** Loads the next 48 photos. */
export async function loadMorePhotos(itemEid: string, last: GalleryPhoto): Promise<GalleryPhoto[]> {
  const { items } = await apiClient.query([
    `items {item(itemEid: ?) {eid photos(first: 48, after:?) {${GALLERY}}}}`,
    itemEid,
    last.eid,
  ]);
  return items.item?.photos ?? [];
}

/** Loads twenty friends who rated the item, starting at `offset`. */
export async function loadFriendRatings(itemEid: string, offset: number) {
  const { items } = await (offset > 0
    ? apiClient.query([
        'items {item(itemEid: ?, loadFriendRatings: true) {friendRatingsCount friendRatings(first: 20, offset: ?) {mode rating ratingOld user {USER_DEFAULT_FIELDS}}}}',
        itemEid,
        offset,
      ])
    : apiClient.query([
        'items {item(itemEid: ?, loadFriendRatings: true) {friendRatingsCount friendRatings(first: 20) {mode rating ratingOld user {USER_DEFAULT_FIELDS}}}}',
        itemEid,
      ]));
  const { friendRatingsCount = 0, friendRatings = [] } = items.item ?? {};
  return { count: friendRatingsCount, friends: friendRatings };
}

/** Loads twenty friends who saved the item, starting at `offset`. */
export async function loadFriendSaves(itemEid: string, offset: number) {
  const { items } = await (offset > 0
    ? apiClient.query([
        'items {item(itemEid: ?, loadFriendSaves: true) {friendSavesCount friendSaves(first: 20, offset: ?) {user {USER_DEFAULT_FIELDS}}}}',
        itemEid,
        offset,
      ])
    : apiClient.query([
        'items {item(itemEid: ?, loadFriendSaves: true) {friendSavesCount friendSaves(first: 20) {user {USER_DEFAULT_FIELDS}}}}',
        itemEid,
      ]));
  const { friendSavesCount = 0, friendSaves = [] } = items.item ?? {};
  return { count: friendSavesCount, friends: friendSaves };
}
