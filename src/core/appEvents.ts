import type {
  CommentPatch,
  ItemPatch,
  MovedPost,
  PlacePatch,
  PostPatch,
  RemovedPost,
  UserPatch,
} from './postPatches';

/** Reaches whoever listens: a shared node from its first use on, a page's node while the page is there. */
function makeEvent<Payload>() {
  const listeners = new Set<(payload: Payload) => void>();
  return {
    emit(payload: Payload): void {
      const told = [...listeners]; // a listener may bring others or take them away
      for (const listener of told) listener(payload);
    },
    /** Gives back what ends it. */
    subscribe(listener: (payload: Payload) => void): () => void {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}

/** Ends several at once. */
export const mergeSubscriptions =
  (...stops: (() => void)[]) =>
  (): void => {
    for (const stop of stops) stop();
  };

export const placeUpdated = makeEvent<PlacePatch>();
export const itemUpdated = makeEvent<ItemPatch>();
export const userUpdated = makeEvent<UserPatch>();
export const postUpdated = makeEvent<PostPatch>();
export const commentUpdated = makeEvent<CommentPatch>();
/** The post is gone, or may no longer be seen. */
export const postRemoved = makeEvent<RemovedPost>();
/** The post is about something else now: only lists of what was written about the former lose it. */
export const postMoved = makeEvent<MovedPost>();
/** Settings that the server has changed, by name. */
export const settingsUpdated = makeEvent<Readonly<Record<string, boolean>>>();
/** The viewer rated or kept something. */
export const actionSucceeded = makeEvent<void>();
/** The login has ended, and its user is asked to log in again. Until then everything waits as it is. */
export const sessionExpired = makeEvent<void>();
/** The user has logged in again, or the login was valid after all: what failed to load loads again. */
export const sessionRestored = makeEvent<void>();
/** Somebody else, or nobody, is logged in now: the user has logged in or out, or the server ended it. */
export const sessionChanged = makeEvent<'login' | 'logout' | 'endedElsewhere'>();
