import { withLock } from '../core/withLock';
import { keyValueStore } from '../platform/keyValueStore';
import { updateCopyPaths, deleteOtherCopies } from '../platform/photoCopies';
import type { LibraryPhotoRecord } from '../platform/photoAlbums';
import type { PostRecord } from '../util/records';
import type { PostRating, Review, TaggedItem, TaggedPlace } from './review';

/** An unpublished review, as it is stored on the phone. */
export interface Draft {
  body: string;
  type: PostRecord['type'];
  place: TaggedPlace | null;
  item: TaggedItem | null;
  rating: PostRating;
  photos: LibraryPhotoRecord[];
  updatedAt: string;
  /** Earlier attempts to send it that got no response. */
  tries?: SendAttempt[] | undefined;
}

/**
 * A review as it was sent, without a response. The server may have received it nevertheless, so the draft
 * stores each attempt until it is sent again.
 */
export interface SendAttempt {
  triedAt: number;
  content: { body: string; aboutEid: string; rating: PostRating; photoUris: string[] };
}

/** An edited review that the server may not have yet. The editor can be opened with it. */
export interface ChangedReview {
  postEid: string;
  unsent: {
    /** The edited version. */
    review: Review;
    /** The version on the server. */
    before: Review;
    /** True if it was sent and not edited since: the server may have it, with only the response lost. */
    isTried: boolean;
  };
}

const CURRENT = 'current_draft';
const SAVED = 'saved_drafts';
const CHANGED = 'changed_reviews';

/** Null if nothing is stored or it cannot be read. */
async function read(key: string): Promise<unknown> {
  try {
    return JSON.parse(updateCopyPaths((await keyValueStore.get(key)) ?? 'null'));
  } catch {
    return null;
  }
}

const isDraft = (stored: unknown): stored is Draft =>
  typeof stored === 'object' && stored !== null && 'body' in stored && 'photos' in stored;

/** Without text and photos there is nothing to save, even if a place is tagged. */
export const isWorthSaving = ({ body, photos }: Pick<Draft, 'body' | 'photos'>): boolean =>
  body.trim() !== '' || photos.length > 0;

export async function readCurrentDraft(): Promise<Draft | null> {
  const stored = await read(CURRENT);
  return isDraft(stored) ? stored : null;
}

export function storeCurrentDraft(draft: Draft): Promise<void> {
  return isWorthSaving(draft)
    ? keyValueStore.set(CURRENT, JSON.stringify(draft))
    : keyValueStore.remove(CURRENT);
}

/** Ignores errors: a full phone must not keep anybody from writing or sending. */
export const tryToStoreDraft = (draft: Draft) => storeCurrentDraft(draft).catch(() => {});

export function removeCurrentDraft(): Promise<void> {
  return keyValueStore.remove(CURRENT);
}

/** Sorted from newest to oldest. */
export async function readSavedDrafts(): Promise<Draft[]> {
  const stored = await read(SAVED);
  return Array.isArray(stored) ? stored.filter(isDraft) : [];
}

export function storeSavedDrafts(drafts: Draft[]): Promise<void> {
  return keyValueStore.set(SAVED, JSON.stringify(drafts));
}

/** Adds the draft to the top of the saved ones, and removes it as the current draft. */
export async function saveDraft(draft: Draft): Promise<void> {
  await storeSavedDrafts([draft, ...(await readSavedDrafts())]);
  await removeCurrentDraft();
}

const changedReviews = async () => ((await read(CHANGED)) ?? []) as ChangedReview[];

export const readChangedReviews = () => withLock(CHANGED, changedReviews);

/**
 * Locked, as one review may be sent while another is being edited. Errors are ignored: a full phone must not
 * keep anybody from editing or sending.
 */
const replaceChangedReview = (postEid: string, replacement: ChangedReview[]) =>
  withLock(CHANGED, async () => {
    const others = (await changedReviews()).filter(review => review.postEid !== postEid);
    await keyValueStore.set(CHANGED, JSON.stringify([...others, ...replacement]));
  }).catch(() => {});

export const storeChangedReview = (review: ChangedReview) =>
  replaceChangedReview(review.postEid, [review]);
export const removeChangedReview = (postEid: string) => replaceChangedReview(postEid, []);

let areCopiesChecked = false;

/**
 * Deletes the copies of photos that no draft needs. Runs only once after the start of the app: later, a
 * review that is being edited may use copies that are not stored in any draft.
 */
export async function deleteUnusedCopies(): Promise<void> {
  if (areCopiesChecked) return;
  areCopiesChecked = true;
  const current = await readCurrentDraft(); // first: it may be moving to the saved drafts
  const drafts = [...(current ? [current] : []), ...(await readSavedDrafts())];
  const changed = await readChangedReviews();
  const photos = [
    ...drafts.flatMap(draft => draft.photos),
    ...changed.flatMap(({ unsent }) => unsent.review.selectedPhotos),
  ];
  await deleteOtherCopies(photos.map(({ image }) => image.uri));
}
