import { startQuestion } from '../core/lateAnswers';
import { postNews } from '../core/news';
import { upToDate } from '../core/upToDate';
import type { PostRecord } from '../util/records';
import { loadPostInfo } from './timelineQueries';

const STAYS_FRESH = 300_000;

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
  if (Date.now() - last <= STAYS_FRESH) return;
  const isWanted = startQuestion();
  syncedAt.set(eid, Date.now());
  try {
    // What a like or comment has told meanwhile is newer.
    const info = await upToDate(loadPostInfo(eid), change =>
      postNews.hear(news => {
        if (news.eid === eid) change(() => null);
      }),
    );
    if (info && isWanted()) postNews.tell({ eid, ...info });
  } catch {
    syncedAt.set(eid, last); // it will come into view again
  }
}
