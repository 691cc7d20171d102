// What kind of place people look for. The same text is shown, searched for and sent as a filter.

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
/** Places that are not about eating: only among places that people keep for themselves. */
export const EXTENDED_KEYWORDS = ['문화/여행', '숙소', '기타'];

/** One of them is too long to search for. */
const LONG = '해산물/회';
const SHORT = '해산물';

export function typeKeywordToQuery(typeKeyword: string): string {
  return typeKeyword === LONG ? SHORT : typeKeyword;
}

/** The type keyword that a search text names, so that the search filters by type as well. */
export function queryToTypeKeyword(query: string): string | null {
  const isNamed = (keyword: string) => typeKeywordToQuery(keyword) === query;
  return [...FOOD_KEYWORDS, ...CAFE_KEYWORDS].find(isNamed) ?? null;
}
