interface WithEid {
  eid: string;
}

/** Keeps the first record of each `eid`. */
export function uniqueItemsArray<T extends WithEid>(list: readonly T[]): T[] {
  const seen = new Set<string>();
  return list.filter(({ eid }) => {
    const isFirst = !seen.has(eid);
    seen.add(eid);
    return isFirst;
  });
}

/** Moves the elements into a new list, in random order; the given list is empty afterwards. */
export function shuffleArray<T>(list: T[]): T[] {
  const shuffled: T[] = [];
  while (list.length > 0) {
    shuffled.push(...list.splice(Math.floor(Math.random() * list.length), 1));
  }
  return shuffled;
}

/** Compares the properties of two records with `===`. */
export function isObjectsEqual<T extends object>(
  one: T | null | undefined,
  other: T | null | undefined,
): boolean {
  if (!one || !other) return !one && !other;
  const keys = Object.keys(one) as (keyof T)[];
  return keys.length === Object.keys(other).length && keys.every(key => one[key] === other[key]);
}

/** Updates the matching entries. Returns the same array if there are none, so that nothing renders again. */
export const updateEntries = <Entry>(
  entries: Entry[],
  matches: (entry: Entry) => boolean,
  update: (entry: Entry) => Entry,
): Entry[] =>
  entries.some(matches) ? entries.map(entry => (matches(entry) ? update(entry) : entry)) : entries;
