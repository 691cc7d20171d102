// Types of places as keywords. The same text is displayed, searched for and sent as a filter.

export const FOOD_KEYWORDS = [
  '음식점',
  '한식',
  '일식',
  '중식',
  '양식',
  '세계음식',
  '고깃집',
  '해산물/회',
  '분식',
];
export const CAFE_KEYWORDS = ['카페', '디저트', '베이커리', '술집'];
/** Types that are not about food. They are offered only for the viewer's own places. */
export const EXTENDED_KEYWORDS = ['문화/여행', '숙소', '기타'];

/** This keyword has a shorter text for searches. */
const LONG_KEYWORD = '해산물/회';
const SEARCH_TEXT = '해산물';

export function typeKeywordToQuery(typeKeyword: string): string {
  return typeKeyword === LONG_KEYWORD ? SEARCH_TEXT : typeKeyword;
}

/** The type keyword for a search text, so that the search also filters by type. */
export function queryToTypeKeyword(query: string): string | null {
  const matchesQuery = (keyword: string) => typeKeywordToQuery(keyword) === query;
  return [...FOOD_KEYWORDS, ...CAFE_KEYWORDS].find(matchesQuery) ?? null;
}
