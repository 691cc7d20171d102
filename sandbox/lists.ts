import { wgs84Distance } from '../src/util/mapMath';
import type { Coordinate } from '../src/util/records';
import type { World } from './world';

type Page = { first?: number | null; last?: number | null; after?: string | number | null };
type FeedPage = Page & { after?: string | null };

/**
 * A piece of a list: with `first` its start, or what lies behind the entry `after`; with `last`
 * the entries before `after` that are nearest to it. An unknown cursor has nothing behind it.
 */
export function page<T>(
  list: readonly T[],
  { first, last, after }: Page,
  cursorOf: (entry: T) => string | number,
): T[] {
  const known = after !== null && after !== undefined;
  const at = known ? list.findIndex(entry => cursorOf(entry) === after) : -1;
  if (known && at < 0) return [];
  if (typeof last === 'number') {
    return known ? list.slice(Math.max(0, at - last), at) : list.slice(0, last);
  }
  return list.slice(at + 1, at + 1 + (first ?? list.length));
}

/**
 * A piece of what is listed newest first. A phone holds its place by an entry that may be gone when it
 * asks again: what was once handed out keeps its place in time.
 */
export function feedPage<T extends { createdAt: Date }>(
  { cursors }: World,
  feed: readonly T[],
  args: FeedPage,
  cursorOf: (entry: T) => string,
): T[] {
  const { first, last, after } = args;
  const at = cursors.get(after ?? '');
  const isGone = at !== undefined && !feed.some(entry => cursorOf(entry) === after);
  const newer = isGone ? feed.filter(({ createdAt }) => createdAt > at) : [];
  let answer = page(feed, args, cursorOf);
  if (isGone && typeof last === 'number') answer = newer.slice(-last);
  else if (isGone) answer = feed.slice(newer.length, newer.length + (first ?? feed.length));
  for (const entry of answer) cursors.set(cursorOf(entry), entry.createdAt);
  return answer;
}

// How a keyboard builds syllables, in the order in which Unicode has their parts.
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
const keysOf = new Map(
  parts.flatMap(({ first, keys }) =>
    keys.split(' ').map((key, index) => [String.fromCodePoint(first + index), key] as const),
  ),
);

/**
 * The keys that type a text. So a half-typed syllable finds what it may become: "파", "팟" and "파스"
 * all begin "파스타".
 */
export function letters(text: string): string {
  return Array.from(text.toLowerCase().normalize('NFKD'))
    .filter(letter => letter !== ' ')
    .map(letter => keysOf.get(letter) ?? letter)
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
