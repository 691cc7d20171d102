import type { UserNews } from './postLists';

/** Lays the news over the entry that it is about; all others stay the same records. */
export const withNews = <Entry extends { eid: string }>(
  entries: Entry[],
  news: Partial<Entry> & { eid: string },
): Entry[] => entries.map(entry => (entry.eid === news.eid ? { ...entry, ...news } : entry));

/** The same for entries that name a user, such as those of a ranking. */
export const withUserNews = <Entry extends { user: { eid: string } }>(
  entries: Entry[],
  news: UserNews,
): Entry[] =>
  entries.map(entry =>
    entry.user.eid === news.eid ? { ...entry, user: { ...entry.user, ...news } } : entry,
  );
