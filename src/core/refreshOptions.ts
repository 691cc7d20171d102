import type { failureOf } from './QueryError';

/** For a look at what is new. */
export interface RefreshOptions {
  /** Comes in any case, also when something else is in the way. */
  callback?: () => void;
  /** For whoever has asked for it by hand. */
  failed?: (error: ReturnType<typeof failureOf>) => void;
}
