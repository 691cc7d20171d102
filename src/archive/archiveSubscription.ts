import { mergeSubscriptions, postRemoved, postUpdated } from '../core/appEvents';
import { nodeIndex } from '../core/nodeIndex';
import type { PostPatch } from '../core/postPatches';
import type { SubscribeTo } from '../core/withMissedUpdates';
import { updateEntries } from '../util/lists';
import { isRated } from '../util/ratings';
import type { PostRecord, UserPin, UserRating, UserSave } from '../util/records';
import type { ArchiveList, ArchiveMode } from './archiveLists';
import { isPlace } from './archiveQueries';
import type { ArchiveEntry } from './archiveQueries';

/** Changes to a place or item: null means deleted, a missing field means unchanged. */
interface SubjectPatch {
  eid: string;
  userRating?: UserRating | null;
  userPin?: UserPin | null;
  userSave?: UserSave | null;
}

const ratingIn = ({ userRating }: SubjectPatch) =>
  userRating && !isRated(userRating) ? null : userRating;

/** When the entry was added to its list: null if it was removed, undefined if that has not changed. */
const addedAt: Record<ArchiveMode, (patch: SubjectPatch) => Date | null | undefined> = {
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

  const date = addedAt[mode](patch);
  if (date === undefined) return changed;
  if (date) changed.date = date;
  // The server sorts by this date, so the entry has moved there.
  if (date?.getTime() !== entry.date.getTime()) changed.hasMoved = true;
  // After deleting a rating, the card stays to allow a new one.
  changed.isRemoved = date === null && mode !== 'rated';
  return changed;
}

const removed = { isRemoved: true, hasMoved: true };

/**
 * The archive's query returns no ids of reviews. Their dates identify them, since nobody writes two at once.
 */
const isReview = ({ date }: ArchiveEntry, createdAt: Date | undefined) =>
  date.getTime() === createdAt?.getTime();

const isOwnPost = (patch: PostPatch): patch is PostRecord =>
  patch.user !== undefined && patch.user.eid === nodeIndex.login.state.user?.eid;

function withReview(entry: ArchiveEntry, post: PostRecord): ArchiveEntry {
  const { mode, rating, ratingOld, photos, place, item } = post;
  const subject = isPlace(entry.subject) ? place : item;
  if (!subject) return { ...entry, ...removed }; // the review was moved to another place or item
  return {
    ...entry,
    rating: { mode, rating, ratingOld },
    photo: photos[0] ?? null,
    subject: subject.eid === entry.subject.eid ? entry.subject : subject,
  };
}

/** Subscribes a list to changes of its entries. */
export const subscribeToArchive =
  ({ mode, subjectUpdated }: ArchiveList): SubscribeTo<ArchiveEntry[]> =>
  change => {
    const update = (
      matches: (entry: ArchiveEntry) => boolean,
      updated: (entry: ArchiveEntry) => ArchiveEntry,
    ) => change(entries => updateEntries(entries, matches, updated));
    const unsubscribe = subjectUpdated.subscribe((patch: SubjectPatch) =>
      update(
        ({ subject }) => subject.eid === patch.eid,
        entry => withPatch(entry, patch, mode),
      ),
    );
    if (mode !== 'reviewed') return unsubscribe;
    return mergeSubscriptions(
      unsubscribe,
      postUpdated.subscribe(patch => {
        if (!isOwnPost(patch)) return;
        update(
          entry => isReview(entry, patch.createdAt),
          entry => withReview(entry, patch),
        );
      }),
      postRemoved.subscribe(({ createdAt }) =>
        update(
          entry => isReview(entry, createdAt),
          entry => ({ ...entry, ...removed }),
        ),
      ),
    );
  };
