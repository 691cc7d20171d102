import type { UserPatch } from './postPatches';

/** Merges the patch into the entry with the same `eid`. All other entries stay the same objects. */
export const withPatch = <Entry extends { eid: string }>(
  entries: Entry[],
  patch: Partial<Entry> & { eid: string },
): Entry[] => entries.map(entry => (entry.eid === patch.eid ? { ...entry, ...patch } : entry));

/** Like `withPatch`, for entries that have a `user`, such as those of a ranking. */
export const withUserPatch = <Entry extends { user: { eid: string } }>(
  entries: Entry[],
  patch: UserPatch,
): Entry[] =>
  entries.map(entry =>
    entry.user.eid === patch.eid ? { ...entry, user: { ...entry.user, ...patch } } : entry,
  );
