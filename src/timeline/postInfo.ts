import { postUpdated } from '../core/appEvents';
import { beginRequest } from '../core/staleRequests';
import { withMissedUpdates } from '../core/withMissedUpdates';
import type { PostRecord } from '../util/records';
import { loadPostInfo } from './timelineQueries';

const MAX_AGE = 300_000;

/** By post: when the server last told how many like it and talk about it. */
const syncedAt = new Map<string, number>();

export function countsCame(posts: readonly PostRecord[] = []): void {
  for (const { eid } of posts) syncedAt.set(eid, Date.now());
}

/** They have come into view: counts that are old are asked for again. */
export function postsShown(rows: { item: PostRecord }[]): void {
  for (const { item } of rows) void syncPostInfo(item);
}

async function syncPostInfo({ eid }: PostRecord): Promise<void> {
  const last = syncedAt.get(eid) ?? Date.now();
  if (Date.now() - last <= MAX_AGE) return;
  const isCurrent = beginRequest();
  syncedAt.set(eid, Date.now());
  try {
    // What a like or comment has told meanwhile is newer.
    const info = await withMissedUpdates(loadPostInfo(eid), change =>
      postUpdated.subscribe(patch => {
        if (patch.eid === eid) change(() => null);
      }),
    );
    if (info && isCurrent()) postUpdated.emit({ eid, ...info });
  } catch {
    syncedAt.set(eid, last); // it will come into view again
  }
}
