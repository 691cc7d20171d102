/*
 * Builds the history of the review search from stored tags and stored query texts, tags first. A
 * tag opens directly, while the query entries are built with the searchPosts function that the
 * parent passes in.
 */
import {
  getRecentlyUsedPostQueries,
  getRecentlyUsedPostTags,
  removeRecentlyUsedPostQuery,
  removeRecentlyUsedPostTag,
} from '../core/recentlyUsed';
import { openTag } from './openFound';
import { orEmpty, queryEntries, SearchHistory } from './SearchHistory';
import type { HistoryEntry } from './SearchHistory';

interface Props {
  searchPosts: (text: string) => void;
}

/** Recently opened tags and recent search texts. */
export function SearchHistoryPosts({ searchPosts }: Props) {
  // Defined inside the component because it needs searchPosts. The prefix keeps the two kinds of
  // keys apart: a tag with eid 7 gets the key "tag 7", which differs from a plain "7".
  const entries = ({ tags, queries }: Awaited<ReturnType<typeof readRecent>>): HistoryEntry[] => [
    ...tags.map(tag => ({
      key: `tag ${tag.eid}`,
      icon: 'attribute/hashtag' as const,
      text: tag.name,
      open: () => openTag(tag),
      remove: () => removeRecentlyUsedPostTag(tag),
    })),
    ...queryEntries(queries, searchPosts, removeRecentlyUsedPostQuery),
  ];
  return (
    <SearchHistory name="posts" heading="리뷰 최근 검색어" read={readRecent} entries={entries} />
  );
}

async function readRecent() {
  const [tags, queries] = await Promise.all([
    orEmpty(getRecentlyUsedPostTags()),
    orEmpty(getRecentlyUsedPostQueries()),
  ]);
  return { tags, queries };
}
