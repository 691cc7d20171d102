/*
 * Holds the queries for a place, its posts, photos and friends. Values fill the question marks of
 * a query in order, so both must change together. The loaders that continue a list have two query
 * texts, one for the start and one with an offset or cursor. A missing place is an error in
 * `loadPlace` and `countPhotos`, while the list loaders return empty results.
 */
import { apiClient } from '../core/apiClient';
import { QueryError } from '../core/QueryError';
import { convertPlace, convertPost, postOfPlace } from '../util/convertRecords';
import type { PostSortKey } from '../util/apiTypes';
import type { PagePostRecord, PlacePageRecord, PostRecord } from '../util/records';
import type { GalleryPhoto } from '../ui/gallery/PhotosViewGallery';
import type { SubjectWithPosts } from '../subject/subjectSource';

const NO_PLACE = '존재하지 않는 장소입니다';

/** Loads a place with its first three posts. Links contain its short `gid` instead of the `eid`. */
export async function loadPlace(
  key: { eid: string } | { gid: string },
  sortKey: PostSortKey,
): Promise<SubjectWithPosts<PlacePageRecord>> {
  // Tests whether the property exists, not its value: a key with an undefined `eid` would still
  // take the first branch.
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
  if (!places.place) throw new QueryError(NO_PLACE);
  // The posts are split off so that `convertPlace` gets the place alone. Each post is then tied to
  // the converted place, not to the received one.
  const { posts, ...received } = places.place;
  const subject = convertPlace(received);
  return { subject, posts: posts.map(post => postOfPlace(convertPost(post), subject)) };
}

/** Loads ten posts, starting at `offset`. */
export async function loadPlacePosts(
  placeEid: string,
  sortKey: PostSortKey,
  offset: number,
): Promise<PagePostRecord[]> {
  // The offset is the number of posts to skip, so 0 uses the query without one.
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
  // A missing place looks the same to the caller as a place without posts.
  return (places.place?.posts ?? []).map(convertPost);
}

/** Loads ten of the viewer's own posts about the place. */
export async function loadUserPosts(
  placeEid: string,
  last: PostRecord | undefined,
): Promise<PostRecord[]> {
  // Continues after the `tid` of the last post instead of counting an offset.
  const { places } = await (last
    ? apiClient.query([
        'places {place(placeEid: ?) {userPosts(first: 10, after: ?) {POST_ROW_FIELDS}}}',
        placeEid,
        last.tid,
      ])
    : apiClient.query([
        'places {place(placeEid: ?) {userPosts(first: 10) {tid POST_ROW_FIELDS}}}',
        placeEid,
      ]));
  return (places.place?.userPosts ?? []).map(convertPost);
}

export type PhotoKind = 'all' | 'food' | 'interior' | 'exterior';

/**
 * Returns the totals per kind, which the photos page uses to choose its tabs and to know when a
 * list is complete. Throws if the place does not exist, so that the page shows an error instead of
 * no tabs.
 */
export async function countPhotos(placeEid: string): Promise<Record<PhotoKind, number>> {
  const { places } = await apiClient.query([
    'places {place(placeEid: ?) {eid name photosCount photosCountFood photosCountInterior photosCountExterior }}',
    placeEid,
  ]);
  const { place } = places;
  if (!place) throw new QueryError(NO_PLACE);
  return {
    all: place.photosCount,
    food: place.photosCountFood,
    interior: place.photosCountInterior,
    exterior: place.photosCountExterior,
  };
}

/**
 * The field of the query that holds the photos of each kind. `loadPhotos` looks it up by kind, so
 * a new `PhotoKind` needs an entry here.
 */
const photoFields = {
  all: 'photos',
  food: 'photosFood',
  interior: 'photosInterior',
  exterior: 'photosExterior',
} as const;

/**
 * Shared by both queries of `loadPhotos`, so that first and later photos have the same fields.
 */
const GALLERY =
  'eid uri width height post{eid user {eid login name profileImageThumbUrl} photos {eid uri uriSmall width height} body rating}';

/** Loads the first 48 photos of a kind, or those after `last`. */
export async function loadPhotos(
  placeEid: string,
  kind: PhotoKind,
  last: GalleryPhoto | undefined,
): Promise<GalleryPhoto[]> {
  const field = photoFields[kind];
  const { places } = await (last
    ? apiClient.query([
        `places {place(placeEid: ?) {eid name ${field}(first:48, after:?) {${GALLERY}}}}`,
        placeEid,
        last.eid,
      ])
    : apiClient.query([
        `places {place(placeEid: ?) {eid name ${field}(first: 48) {${GALLERY}}}}`,
        placeEid,
      ]));
  // With `eid` and `name` removed, the requested photo field is the one left, whatever its name:
  // `{ photosFood: [a, b] }` becomes `[[a, b]]` and then `[a, b]`. Any field added to the query
  // must be removed here too, or its value ends up among the photos. A missing place gives an
  // empty list.
  const { eid: _eid, name: _name, ...photos } = places.place ?? {};
  return Object.values(photos).flat();
}

/** Loads twenty friends who rated the place, starting at `offset`. */
export async function loadFriendRatings(placeEid: string, offset: number) {
  const { places } = await (offset > 0
    ? apiClient.query([
        'places {place(placeEid: ?, loadFriendRatings: true) {friendRatingsCount friendRatings(first: 20, offset: ?) {mode rating ratingOld user {USER_DEFAULT_FIELDS}}}}',
        placeEid,
        offset,
      ])
    : apiClient.query([
        'places {place(placeEid: ?, loadFriendRatings: true) {friendRatingsCount friendRatings(first: 20) {mode rating ratingOld user {USER_DEFAULT_FIELDS}}}}',
        placeEid,
      ]));
  // The count is a field of its own and not the length of this list: with 45 ratings, a load
  // brings at most 20 friends. The defaults cover a missing place.
  const { friendRatingsCount = 0, friendRatings = [] } = places.place ?? {};
  return { count: friendRatingsCount, friends: friendRatings };
}

/** Loads twenty friends who pinned the place, starting at `offset`. */
export async function loadFriendPins(placeEid: string, offset: number) {
  // As with the ratings, the offset is sent only when it is above zero.
  const { places } = await (offset > 0
    ? apiClient.query([
        'places {place(placeEid: ?, loadFriendPins: true) {friendPinsCount friendPins(first: 20, offset: ?) {user {USER_DEFAULT_FIELDS}}}}',
        placeEid,
        offset,
      ])
    : apiClient.query([
        'places {place(placeEid: ?, loadFriendPins: true) {friendPinsCount friendPins(first: 20) {user {USER_DEFAULT_FIELDS}}}}',
        placeEid,
      ]));
  // A missing place gives a count of 0 and no friends, not an error.
  const { friendPinsCount = 0, friendPins = [] } = places.place ?? {};
  return { count: friendPinsCount, friends: friendPins };
}
