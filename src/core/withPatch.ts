import { updateEntries } from '../util/lists';
import type { UserPatch } from './postPatches';

/** Merges the patch into the entry with the same `eid`. All other entries stay the same objects. */
export const withPatch = <Entry extends { eid: string }>(
  entries: Entry[],
  patch: Partial<Entry> & { eid: string },
): Entry[] =>
  updateEntries(
    entries,
    ({ eid }) => eid === patch.eid,
    entry => ({ ...entry, ...patch }),
  );

/** Like `withPatch`, for entries that have a `user`, such as posts and the entries of a ranking. */
export const withUserPatch = <Entry extends { user?: { eid: string } }>(
  entries: Entry[],
  patch: UserPatch,
): Entry[] =>
  updateEntries(
    entries,
    ({ user }) => user?.eid === patch.eid,
    entry => ({ ...entry, user: { ...entry.user, ...patch } }),
  );
