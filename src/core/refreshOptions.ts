import type { toQueryError } from './QueryError';

/** For a look at what is new. */
export interface RefreshOptions {
  /** Always called in the end, also when nothing was asked because another load is running. */
  callback?: () => void;
  /** For a refresh that the user has asked for. */
  failed?: (error: ReturnType<typeof toQueryError>) => void;
}
