import {
  getRecentlyUsedPostQueries,
  getRecentlyUsedPostTags,
  removeRecentlyUsedPostQuery,
  removeRecentlyUsedPostTag,
} from '../core/recentlyUsed';
import { openTag } from './openFound';
import { orNone, searchedWords, SearchHistory } from './SearchHistory';
import type { HistoryEntry } from './SearchHistory';

interface Props {
  searchPosts: (text: string) => void;
}

/** The tags opened and the words searched for lately. */
export function SearchHistoryPosts({ searchPosts }: Props) {
  const entries = ({ tags, queries }: Awaited<ReturnType<typeof readRecent>>): HistoryEntry[] => [
    ...tags.map(tag => ({
      key: `tag ${tag.eid}`,
      icon: 'attribute/hashtag' as const,
      text: tag.name,
      open: () => openTag(tag),
      remove: () => removeRecentlyUsedPostTag(tag),
    })),
    ...searchedWords(queries, searchPosts, removeRecentlyUsedPostQuery),
  ];
  return (
    <SearchHistory name="posts" heading="리뷰 최근 검색어" read={readRecent} entries={entries} />
  );
}

async function readRecent() {
  const [tags, queries] = await Promise.all([
    orNone(getRecentlyUsedPostTags()),
    orNone(getRecentlyUsedPostQueries()),
  ]);
  return { tags, queries };
}
