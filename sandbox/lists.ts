import { wgs84Distance } from '../src/util/mapMath';
import type { Coordinate } from '../src/util/records';

type Page = { first?: number | null; last?: number | null; after?: string | number | null };
type FeedPage = Page & { after?: string | null };

/**
 * One page of a list. `first` gives the start of the list, or with the cursor `after` the entries that
 * follow it; `last` gives the entries right before the cursor. An unknown cursor gives an empty page.
 */
export function page<T>(
  list: readonly T[],
  { first, last, after }: Page,
  cursorOf: (entry: T) => string | number,
): T[] {
  const hasCursor = after !== null && after !== undefined;
  const index = hasCursor ? list.findIndex(entry => cursorOf(entry) === after) : -1;
  if (hasCursor && index < 0) return [];
  if (typeof last === 'number') {
    return hasCursor ? list.slice(Math.max(0, index - last), index) : list.slice(0, last);
  }
  return list.slice(index + 1, index + 1 + (first ?? list.length));
}

/**
 * One page of a list that is sorted by date, newest first. The entry that a cursor names may have been
 * deleted since it was sent: its date, kept in `cursors`, then marks the position.
 */
export function feedPage<T extends { createdAt: Date }>(
  { cursors }: { cursors: Map<string, Date> },
  feed: readonly T[],
  args: FeedPage,
  cursorOf: (entry: T) => string,
): T[] {
  const { first, last, after } = args;
  const cursorDate = cursors.get(after ?? '');
  const isGone = cursorDate !== undefined && !feed.some(entry => cursorOf(entry) === after);
  const newer = isGone ? feed.filter(({ createdAt }) => createdAt > cursorDate) : [];
  let result = page(feed, args, cursorOf);
  if (isGone && typeof last === 'number') result = newer.slice(-last);
  else if (isGone) result = feed.slice(newer.length, newer.length + (first ?? feed.length));
  for (const entry of result) cursors.set(cursorOf(entry), entry.createdAt);
  return result;
}

// The keystrokes for each part of a Hangul syllable, in Unicode order.
const parts = [
  { first: 0x11_00, keys: 'ㄱ ㄲ ㄴ ㄷ ㄸ ㄹ ㅁ ㅂ ㅃ ㅅ ㅆ ㅇ ㅈ ㅉ ㅊ ㅋ ㅌ ㅍ ㅎ' },
  {
    first: 0x11_61,
    keys: 'ㅏ ㅐ ㅑ ㅒ ㅓ ㅔ ㅕ ㅖ ㅗ ㅗㅏ ㅗㅐ ㅗㅣ ㅛ ㅜ ㅜㅓ ㅜㅔ ㅜㅣ ㅠ ㅡ ㅡㅣ ㅣ',
  },
  {
    first: 0x11_a8,
    keys: 'ㄱ ㄲ ㄱㅅ ㄴ ㄴㅈ ㄴㅎ ㄷ ㄹ ㄹㄱ ㄹㅁ ㄹㅂ ㄹㅅ ㄹㅌ ㄹㅍ ㄹㅎ ㅁ ㅂ ㅂㅅ ㅅ ㅆ ㅇ ㅈ ㅊ ㅋ ㅌ ㅍ ㅎ',
  },
];
const keystrokesOf = new Map(
  parts.flatMap(({ first, keys }) =>
    keys.split(' ').map((key, index) => [String.fromCodePoint(first + index), key] as const),
  ),
);

/**
 * The keystrokes that type a text. Comparing them, a search matches half-typed syllables too: "파", "팟"
 * and "파스" are all beginnings of "파스타".
 */
export function keystrokes(text: string): string {
  return Array.from(text.toLowerCase().normalize('NFKD'))
    .filter(letter => letter !== ' ')
    .map(letter => keystrokesOf.get(letter) ?? letter)
    .join('');
}

export function nearest<T extends { location: Coordinate }>(
  list: readonly T[],
  centre: Coordinate,
): T[] {
  return list
    .map(entry => ({ entry, distance: wgs84Distance(centre, entry.location) }))
    .toSorted((a, b) => a.distance - b.distance)
    .map(({ entry }) => entry);
}
