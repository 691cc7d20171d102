const typeKeywords = new Set([
  '음식점',
  '한식',
  '일식',
  '중식',
  '양식',
  '세계음식',
  '고깃집',
  '분식',
  '카페',
  '디저트',
  '베이커리',
  '술집',
]);

/** The type keyword that a search text names, so that the search filters by type as well. */
export function queryToTypeKeyword(query: string): string | null {
  if (query === '해산물') return '해산물/회';
  return typeKeywords.has(query) ? query : null;
}
