type Page = { first?: number | null; last?: number | null; after?: string | number | null };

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
