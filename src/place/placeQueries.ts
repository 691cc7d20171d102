import { apiClient } from '../core/apiClient';
import { QueryError } from '../core/QueryError';
import { convertPlace, convertPost, postOfPlace } from '../util/convertRecords';
import type { PostSortKey } from '../util/questions';
import type { PagePostRecord, PlacePageRecord, PostRecord } from '../util/records';

/** What the page of a place shows. */
export interface PlaceWithPosts {
  place: PlacePageRecord;
  posts: PostRecord[];
}

/** With its first three posts. Links know a place by its short id, all else by `eid`. */
export async function loadPlace(
  key: { eid: string } | { gid: string },
  sortKey: PostSortKey,
): Promise<PlaceWithPosts> {
  const { places } = await ('eid' in key
    ? apiClient.query([
        'places {place(placeEid: ?, loadFriendRatingsOrPins: true) {PLACE_PAGE_FIELDS posts(sortKey: ?, first: 3) {POST_ROW_FIELDS_FOR_PLACE_OR_ITEM_PAGE}}}',
        key.eid,
        sortKey,
      ])
    : apiClient.query([
        'places {place(placeGid: ?, loadFriendRatingsOrPins: true) {PLACE_PAGE_FIELDS posts(sortKey: ?, first: 3) {POST_ROW_FIELDS_FOR_PLACE_OR_ITEM_PAGE}}}',
        key.gid,
        sortKey,
      ]));
  if (!places.place) throw new QueryError('존재하지 않는 장소입니다');
  const { posts, ...received } = places.place;
  const place = convertPlace(received);
  return {
    place,
    posts: posts.map(post => postOfPlace(convertPost(post), place)),
  };
}

/** Ten posts, those behind the first `offset`. */
export async function loadPlacePosts(
  placeEid: string,
  sortKey: PostSortKey,
  offset: number,
): Promise<PagePostRecord[]> {
  const { places } = await (offset === 0
    ? apiClient.query([
        'places {place(placeEid: ?) {posts(sortKey: ?, first: 10) {POST_ROW_FIELDS}}}',
        placeEid,
        sortKey,
      ])
    : apiClient.query([
        'places {place(placeEid: ?) {posts(sortKey: ?, first: 10, offset: ?) {POST_ROW_FIELDS}}}',
        placeEid,
        sortKey,
        offset,
      ]));
  return (places.place?.posts ?? []).map(convertPost);
}
