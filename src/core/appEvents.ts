import type { PostRecord } from '../util/records';
import type {
  CommentPatch,
  ItemPatch,
  MovedPost,
  PlacePatch,
  PostPatch,
  RemovedPost,
  UserPatch,
} from './postPatches';

/** Creates an event. Shared nodes subscribe for as long as the app runs, pages only while they are mounted. */
function makeEvent<Payload>() {
  const listeners = new Set<(payload: Payload) => void>();
  return {
    emit(payload: Payload): void {
      const notified = [...listeners]; // a listener may subscribe or unsubscribe others
      for (const listener of notified) listener(payload);
    },
    /** Returns the function that unsubscribes. */
    subscribe(listener: (payload: Payload) => void): () => void {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}

/** Returns one function that ends all the given subscriptions. */
export const mergeSubscriptions =
  (...unsubscribes: (() => void)[]) =>
  (): void => {
    for (const unsubscribe of unsubscribes) unsubscribe();
  };

export const placeUpdated = makeEvent<PlacePatch>();
export const itemUpdated = makeEvent<ItemPatch>();
export const userUpdated = makeEvent<UserPatch>();
export const postUpdated = makeEvent<PostPatch>();
/** The viewer has changed this post. Its place or item may have other photos and ratings now. */
export const postEdited = makeEvent<PostRecord>();
export const commentUpdated = makeEvent<CommentPatch>();
/** The post was deleted, or the viewer may no longer see it. */
export const postRemoved = makeEvent<RemovedPost>();
/** The post is now about another place or item. Only the lists of posts about the old one have to remove it. */
export const postMoved = makeEvent<MovedPost>();
/** The server has saved these settings. The payload has the new values by name. */
export const settingsUpdated = makeEvent<Readonly<Record<string, boolean>>>();
/** The viewer has rated, pinned or saved something. */
export const actionSucceeded = makeEvent<void>();
/** The session has expired, and the user is asked to log in again. The open pages and their state are kept. */
export const sessionExpired = makeEvent<void>();
/** The same user has logged in again, or the session was still valid. Failed loads start again. */
export const sessionRestored = makeEvent<void>();
/** Another user, or nobody, is logged in now: after a login or logout, or because the server ended the session. */
export const sessionChanged = makeEvent<'login' | 'logout' | 'endedElsewhere'>();
