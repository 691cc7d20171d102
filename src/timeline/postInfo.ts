import { postUpdated } from '../core/appEvents';
import { beginRequest } from '../core/staleRequests';
import { withMissedUpdates } from '../core/withMissedUpdates';
import type { PostRecord } from '../util/records';
import { loadPostInfo } from './timelineQueries';

const MAX_AGE = 300_000;

/** The time of the last update of each post's likes and comments from the server. */
const syncedAt = new Map<string, number>();

export function countsReceived(posts: readonly PostRecord[] = []): void {
  for (const { eid } of posts) syncedAt.set(eid, Date.now());
}

/** Called when posts become visible. Outdated counts are loaded again. */
export function postsShown(rows: { item: PostRecord }[]): void {
  for (const { item } of rows) void syncPostInfo(item);
}

async function syncPostInfo({ eid }: PostRecord): Promise<void> {
  const previous = syncedAt.get(eid) ?? Date.now();
  if (Date.now() - previous <= MAX_AGE) return;
  const isCurrent = beginRequest();
  syncedAt.set(eid, Date.now());
  try {
    // A like or comment that happens during the request is newer than the response.
    const info = await withMissedUpdates(loadPostInfo(eid), change =>
      postUpdated.subscribe(patch => {
        if (patch.eid === eid) change(() => null);
      }),
    );
    if (info && isCurrent()) postUpdated.emit({ eid, ...info });
  } catch {
    syncedAt.set(eid, previous); // the next time that the post becomes visible retries
  }
}
