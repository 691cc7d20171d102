import { withLock } from '../core/withLock';
import { keyValueStore } from '../platform/keyValueStore';
import { updateCopyPaths, deleteOtherCopies } from '../platform/photoCopies';
import type { LibraryPhotoRecord } from '../platform/photoAlbums';
import type { ItemRecord, PlaceRecord, PostRecord } from '../util/records';
import type { Review } from './makeComposer';
import type { SendAttempt } from './sendAttempts';

/** As much of a place as a review has to know: its card, and where it is. */
export type TaggedPlace = Pick<
  PlaceRecord,
  'eid' | 'name' | 'branch' | 'category' | 'icon' | 'addressWithSpaceText' | 'location'
>;
export type TaggedItem = Pick<ItemRecord, 'eid' | 'name' | 'icon' | 'type' | 'maker'>;

/** 0 while nothing was said; "not_rated" takes an earlier rating away. */
export type PostRating = number | 'not_rated';

/** A review that is being written, as it waits on the phone. */
export interface Draft {
  body: string;
  type: PostRecord['type'];
  place: TaggedPlace | null;
  item: TaggedItem | null;
  rating: PostRating;
  photos: LibraryPhotoRecord[];
  updatedAt: string;
  /** How it was sent while no answer came. */
  tries?: SendAttempt[] | undefined;
}

/** A published review with a change that the server may not have, as its editor opens with it. */
export interface ChangedReview {
  postEid: string;
  unsent: {
    /** As its author left it. */
    review: Review;
    /** As the server had it. */
    before: Review;
    /** Nothing has changed since it left for the server: only the answer may have got lost. */
    isTried: boolean;
  };
}

const CURRENT = 'current_draft';
const SAVED = 'saved_drafts';
const CHANGED = 'changed_reviews';

/** Null for what is not there or cannot be read. */
async function read(key: string): Promise<unknown> {
  try {
    return JSON.parse(updateCopyPaths((await keyValueStore.get(key)) ?? 'null'));
  } catch {
    return null;
  }
}

const isDraft = (stored: unknown): stored is Draft =>
  typeof stored === 'object' && stored !== null && 'body' in stored && 'photos' in stored;

/** A text of blanks alone is nothing to keep, nor a place without a word about it. */
export const isWorthKeeping = ({ body, photos }: Pick<Draft, 'body' | 'photos'>): boolean =>
  body.trim() !== '' || photos.length > 0;

export async function readCurrentDraft(): Promise<Draft | null> {
  const stored = await read(CURRENT);
  return isDraft(stored) ? stored : null;
}

export function keepCurrentDraft(draft: Draft): Promise<void> {
  return isWorthKeeping(draft)
    ? keyValueStore.set(CURRENT, JSON.stringify(draft))
    : keyValueStore.remove(CURRENT);
}

/** A phone without room for the draft hinders neither writing nor sending. */
export const tryToKeepDraft = (draft: Draft) => keepCurrentDraft(draft).catch(() => {});

export function removeCurrentDraft(): Promise<void> {
  return keyValueStore.remove(CURRENT);
}

/** The newest first. */
export async function readSavedDrafts(): Promise<Draft[]> {
  const stored = await read(SAVED);
  return Array.isArray(stored) ? stored.filter(isDraft) : [];
}

export function keepSavedDrafts(drafts: Draft[]): Promise<void> {
  return keyValueStore.set(SAVED, JSON.stringify(drafts));
}

/** Puts it in front of the saved ones. It is the current one no longer. */
export async function saveDraft(draft: Draft): Promise<void> {
  await keepSavedDrafts([draft, ...(await readSavedDrafts())]);
  await removeCurrentDraft();
}

const changedReviews = async () => ((await read(CHANGED)) ?? []) as ChangedReview[];

export const readChangedReviews = () => withLock(CHANGED, changedReviews);

/** One may be on its way while the next is being changed. A full phone hinders neither. */
const replace = (postEid: string, by: ChangedReview[]) =>
  withLock(CHANGED, async () => {
    const others = (await changedReviews()).filter(review => review.postEid !== postEid);
    await keyValueStore.set(CHANGED, JSON.stringify([...others, ...by]));
  }).catch(() => {});

export const keepChangedReview = (review: ChangedReview) => replace(review.postEid, [review]);
export const removeChangedReview = (postEid: string) => replace(postEid, []);

let areCopiesChecked = false;

/**
 * Throws away the copies of photos with which no review waits. Only before the first review since the start:
 * later, one that is being changed may hold some, too.
 */
export async function deleteUnusedCopies(): Promise<void> {
  if (areCopiesChecked) return;
  areCopiesChecked = true;
  const current = await readCurrentDraft(); // first: it may just be moving to the saved ones
  const drafts = [...(current ? [current] : []), ...(await readSavedDrafts())];
  const changed = await readChangedReviews();
  const photos = [
    ...drafts.flatMap(draft => draft.photos),
    ...changed.flatMap(({ unsent }) => unsent.review.selectedPhotos),
  ];
  await deleteOtherCopies(photos.map(({ image }) => image.uri));
}
