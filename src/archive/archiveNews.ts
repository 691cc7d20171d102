import { postNews, postRemoved, together } from '../core/news';
import { nodeIndex } from '../core/nodeIndex';
import type { PostNews } from '../core/postLists';
import type { NewsOf } from '../core/upToDate';
import { isRated } from '../util/ratings';
import type { PostRecord, UserPin, UserRating, UserSave } from '../util/records';
import type { ArchiveList, ArchiveMode } from './archiveLists';
import { isPlace } from './archiveQueries';
import type { ArchiveEntry } from './archiveQueries';

/** News of a place or item: null has been withdrawn, and what is missing has not changed. */
interface SubjectNews {
  eid: string;
  userRating?: UserRating | null;
  userPin?: UserPin | null;
  userSave?: UserSave | null;
}

const ratingIn = ({ userRating }: SubjectNews) =>
  userRating && !isRated(userRating) ? null : userRating;

/** When an entry was added to its list: null once it has left, undefined when that has not changed. */
const since: Record<ArchiveMode, (news: SubjectNews) => Date | null | undefined> = {
  rated(news) {
    const rating = ratingIn(news);
    return rating && rating.ratedAt;
  },
  reviewed: () => undefined,
  pinned: ({ userPin }) => userPin && userPin.createdAt,
  saved: ({ userSave }) => userSave && userSave.createdAt,
};

function withNews(entry: ArchiveEntry, news: SubjectNews, mode: ArchiveMode): ArchiveEntry {
  const changed: ArchiveEntry = { ...entry, subject: { ...entry.subject, ...news } };
  const rating = mode === 'reviewed' ? undefined : ratingIn(news);
  if (rating !== undefined) changed.rating = rating;

  const date = since[mode](news);
  if (date === undefined) return changed;
  if (date) changed.date = date;
  // The server sorts by this date: the entry has another position there now.
  if (date?.getTime() !== entry.date.getTime()) changed.hasMoved = true;
  // Whoever takes a rating back still finds the card, to rate it anew.
  changed.isGone = date === null && mode !== 'rated';
  return changed;
}

const gone = { isGone: true, hasMoved: true };

/** The archive is not told the ids of reviews. But nobody writes two at the same moment. */
const isReview = ({ date }: ArchiveEntry, createdAt: Date | undefined) =>
  date.getTime() === createdAt?.getTime();

const isOwnPost = (news: PostNews): news is PostRecord =>
  news.user !== undefined && news.user.eid === nodeIndex.login.state.user?.eid;

function withReview(entry: ArchiveEntry, news: PostNews): ArchiveEntry {
  if (!isReview(entry, news.createdAt) || !isOwnPost(news)) return entry;
  const { mode, rating, ratingOld, photos, place, item } = news;
  const subject = isPlace(entry.subject) ? place : item;
  if (!subject) return { ...entry, ...gone }; // it is about something else now
  return {
    ...entry,
    rating: { mode, rating, ratingOld },
    photo: photos[0] ?? null,
    subject: subject.eid === entry.subject.eid ? entry.subject : subject,
  };
}

/** Whatever is new about the entries of a list. */
export const newsOfArchive =
  ({ mode, news: subjectNews }: ArchiveList): NewsOf<ArchiveEntry[]> =>
  change => {
    const update = (updated: (entry: ArchiveEntry) => ArchiveEntry) =>
      change(entries => entries.map(updated));
    const stop = subjectNews.hear((news: SubjectNews) =>
      update(entry => (entry.subject.eid === news.eid ? withNews(entry, news, mode) : entry)),
    );
    if (mode !== 'reviewed') return stop;
    return together(
      stop,
      postNews.hear(news => update(entry => withReview(entry, news))),
      postRemoved.hear(({ createdAt }) =>
        update(entry => (isReview(entry, createdAt) ? { ...entry, ...gone } : entry)),
      ),
    );
  };
