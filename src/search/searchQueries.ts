import { nodeIndex } from '../core/nodeIndex';
import type { RecentUser } from '../core/recentlyUsed';
import { searchClient } from '../core/searchClient';
import type { ItemSortOrder } from '../util/apiTypes';
import { convertPost } from '../util/convertRecords';
import type { PlaceRecord, PostRecord } from '../util/records';

/** Suggestions for an incomplete search text: keywords, and single places. */
export interface PlaceSuggestions {
  keywords: string[];
  places: PlaceRecord[];
}

const namesOf = (named: { name: string }[]) => named.map(({ name }) => name);

export async function loadPlaceSuggestions(query: string): Promise<PlaceSuggestions> {
  const { actions, home } = nodeIndex;
  const [{ latitude, longitude }] = home.mapArea();
  const { map } = await searchClient.query([
    'map {cell(latitude: ?, longitude: ?) {autocompletePlaces(query: ?) {PLACE_DEFAULT_FIELDS} autocompleteKeywords(query: ?) {name}}}',
    latitude,
    longitude,
    query,
    query,
  ]);
  const keywords = namesOf(map.cell.autocompleteKeywords);
  const places = map.cell.autocompletePlaces.map(withProvince);
  actions.log('data_loaded:autocomplete_places', { query, keywords_count: keywords.length });
  return { keywords, places };
}

/** Suggestions come from the whole country, so the address needs its province. */
function withProvince(place: PlaceRecord): PlaceRecord {
  const { stateName, shortAddressText } = place;
  if (stateName === '' || shortAddressText === '') return place;
  return { ...place, shortAddressText: `${stateName} ${shortAddressText}` };
}

export async function loadUserSuggestions(query: string): Promise<RecentUser[]> {
  const { users } = await searchClient.query([
    'users {autocompleteUsers(query: ?) {USER_DEFAULT_FIELDS followed}}',
    query,
  ]);
  const found = users.autocompleteUsers;
  nodeIndex.actions.log('data_loaded', { query, items_count: found.length });
  return found;
}

export interface PostSuggestions {
  tags: string[];
  keywords: string[];
}

export async function loadPostSuggestions(query: string): Promise<PostSuggestions> {
  const { posts } = await searchClient.query([
    'posts {autocompleteKeywords(query: ?) {name} autocompletePostTags(query: ?) {name}}',
    query,
    query,
  ]);
  const tags = namesOf(posts.autocompletePostTags);
  const keywords = namesOf(posts.autocompleteKeywords);
  const counts = { keywords_count: keywords.length, post_tags_count: tags.length };
  nodeIndex.actions.log('data_loaded', { query, ...counts });
  return { tags, keywords };
}

export async function loadItemSuggestions(query: string) {
  const { catalog } = await searchClient.query([
    'catalog {autocompleteItems(query: ?) {eid name altName icon type maker {name} keywords {name positive} defaultPhoto {uri uriSmallSquare width height} postsCount recommendCount goodCount subparCount} autocompleteThemes(query: ?) {eid name defaultPhoto {uriSmall}} autocompleteKeywords(query: ?) {name}}',
    query,
    query,
    query,
  ]);
  const { autocompleteItems: items, autocompleteThemes: themes } = catalog;
  const keywords = namesOf(catalog.autocompleteKeywords);
  nodeIndex.actions.log('data_loaded', {
    query,
    items_count: items.length,
    themes_count: themes.length,
    keywords_count: keywords.length,
  });
  return { items, themes, keywords };
}

export type ItemSuggestions = Awaited<ReturnType<typeof loadItemSuggestions>>;

/** Loads the newest ten reviews that match, and the number of all matches. */
export async function findPosts(query: string): Promise<{ count: number; posts: PostRecord[] }> {
  const { posts } = await searchClient.query(
    ['posts {searchPosts(query: ?, first: 10) {scope count posts {POST_ROW_FIELDS}}}', query],
    { timeout: 20 },
  );
  const { count, posts: found } = posts.searchPosts;
  nodeIndex.actions.log('data_loaded:search_posts', { posts_count: found.length, query });
  return { count, posts: found.map(convertPost) };
}

export async function findMorePosts(query: string, last: PostRecord): Promise<PostRecord[]> {
  const { posts } = await searchClient.query(
    [
      'posts {searchPosts(query: ?, first: 10, after: ?) {posts {POST_ROW_FIELDS}}}',
      query,
      last.eid,
    ],
    { timeout: 20 },
  );
  const found = posts.searchPosts.posts;
  nodeIndex.actions.log('data_loaded:search_posts_more', { posts_count: found.length, query });
  return found.map(convertPost);
}

export async function findItems(query: string, sortOrder: ItemSortOrder) {
  const { catalog } = await searchClient.query(
    [
      'catalog {searchItems(query: ?, sortOrder: ?) {scope count items {eid name altName icon type keywords {name positive}  maker {name} postsCount recommendCount goodCount subparCount defaultPhoto {uri uriSmallSquare width height}}}}',
      query,
      sortOrder,
    ],
    { timeout: 20 },
  );
  return catalog.searchItems.items;
}

export type FoundItem = Awaited<ReturnType<typeof findItems>>[number];
