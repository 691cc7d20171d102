import type { Rating } from '../../src/util/records';

export type StoredRating = Rating & { ratedAt: Date };

/** A pinned place or a saved item, with the user's own note. */
export type StoredPin = { memo: string; linkUrl: string; createdAt: Date };

/** Relations of users to other records, such as ratings: for each user, a map by the record's `eid`. */
export type Relations<T> = {
  of: (userEid: string) => Map<string, T>;
};

export function createRelations<T>(): Relations<T> {
  const byUser = new Map<string, Map<string, T>>();
  return {
    of(userEid) {
      const existing = byUser.get(userEid);
      if (existing !== undefined) return existing;
      const records = new Map<string, T>();
      byUser.set(userEid, records);
      return records;
    },
  };
}
