import type { UserPatch } from './postPatches';

/** Lays the patch over the entry that it is about; all others stay the same records. */
export const withPatch = <Entry extends { eid: string }>(
  entries: Entry[],
  patch: Partial<Entry> & { eid: string },
): Entry[] => entries.map(entry => (entry.eid === patch.eid ? { ...entry, ...patch } : entry));

/** The same for entries that name a user, such as those of a ranking. */
export const withUserPatch = <Entry extends { user: { eid: string } }>(
  entries: Entry[],
  patch: UserPatch,
): Entry[] =>
  entries.map(entry =>
    entry.user.eid === patch.eid ? { ...entry, user: { ...entry.user, ...patch } } : entry,
  );
