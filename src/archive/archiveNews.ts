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

const gone = { isGone: true, hasMoved: true };

/** What is done anew gets a new date, and at the server another place among the others. */
const doneAt = (entry: ArchiveEntry, date: Date) =>
  date.getTime() === entry.date.getTime() ? {} : { date, hasMoved: true };

const ratingOf = ({ userRating }: SubjectNews) =>
  userRating === undefined ? {} : { rating: isRated(userRating) ? userRating : null };

/** What is no longer pinned or saved leaves until it is kept again. */
const ofKept = (entry: ArchiveEntry, news: SubjectNews, keeping?: { createdAt: Date } | null) => ({
  ...ratingOf(news),
  ...(keeping === null && gone),
  ...(keeping && { isGone: false, ...doneAt(entry, keeping.createdAt) }),
});

/** What the news change besides the place or item itself. */
const changesOf: Record<
  ArchiveMode,
  (entry: ArchiveEntry, news: SubjectNews) => Partial<ArchiveEntry>
> = {
  // The card stays when its rating is withdrawn, to be found for another one.
  rated: (entry, news) => ({
    ...ratingOf(news),
    ...(news.userRating === null && { hasMoved: true }),
    ...(news.userRating && doneAt(entry, news.userRating.ratedAt)),
  }),
  reviewed: () => ({}),
  pinned: (entry, news) => ofKept(entry, news, news.userPin),
  saved: (entry, news) => ofKept(entry, news, news.userSave),
};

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
      update(entry =>
        entry.subject.eid === news.eid
          ? { ...entry, ...changesOf[mode](entry, news), subject: { ...entry.subject, ...news } }
          : entry,
      ),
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
