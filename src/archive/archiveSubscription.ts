import { mergeSubscriptions, postRemoved, postUpdated } from '../core/appEvents';
import { nodeIndex } from '../core/nodeIndex';
import type { PostPatch } from '../core/postPatches';
import type { SubscribeTo } from '../core/withMissedUpdates';
import { isRated } from '../util/ratings';
import type { PostRecord, UserPin, UserRating, UserSave } from '../util/records';
import type { ArchiveList, ArchiveMode } from './archiveLists';
import { isPlace } from './archiveQueries';
import type { ArchiveEntry } from './archiveQueries';

/** What is new about a place or item: null has been withdrawn, and what is missing has not changed. */
interface SubjectPatch {
  eid: string;
  userRating?: UserRating | null;
  userPin?: UserPin | null;
  userSave?: UserSave | null;
}

const ratingIn = ({ userRating }: SubjectPatch) =>
  userRating && !isRated(userRating) ? null : userRating;

/** When an entry was added to its list: null once it has left, undefined when that has not changed. */
const since: Record<ArchiveMode, (patch: SubjectPatch) => Date | null | undefined> = {
  rated(patch) {
    const rating = ratingIn(patch);
    return rating && rating.ratedAt;
  },
  reviewed: () => undefined,
  pinned: ({ userPin }) => userPin && userPin.createdAt,
  saved: ({ userSave }) => userSave && userSave.createdAt,
};

function withPatch(entry: ArchiveEntry, patch: SubjectPatch, mode: ArchiveMode): ArchiveEntry {
  const changed: ArchiveEntry = { ...entry, subject: { ...entry.subject, ...patch } };
  const rating = mode === 'reviewed' ? undefined : ratingIn(patch);
  if (rating !== undefined) changed.rating = rating;

  const date = since[mode](patch);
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

const isOwnPost = (patch: PostPatch): patch is PostRecord =>
  patch.user !== undefined && patch.user.eid === nodeIndex.login.state.user?.eid;

function withReview(entry: ArchiveEntry, patch: PostPatch): ArchiveEntry {
  if (!isReview(entry, patch.createdAt) || !isOwnPost(patch)) return entry;
  const { mode, rating, ratingOld, photos, place, item } = patch;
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
export const subscribeToArchive =
  ({ mode, subjectUpdated }: ArchiveList): SubscribeTo<ArchiveEntry[]> =>
  change => {
    const update = (updated: (entry: ArchiveEntry) => ArchiveEntry) =>
      change(entries => entries.map(updated));
    const stop = subjectUpdated.subscribe((patch: SubjectPatch) =>
      update(entry => (entry.subject.eid === patch.eid ? withPatch(entry, patch, mode) : entry)),
    );
    if (mode !== 'reviewed') return stop;
    return mergeSubscriptions(
      stop,
      postUpdated.subscribe(patch => update(entry => withReview(entry, patch))),
      postRemoved.subscribe(({ createdAt }) =>
        update(entry => (isReview(entry, createdAt) ? { ...entry, ...gone } : entry)),
      ),
    );
  };
