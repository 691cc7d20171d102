import type { toQueryError } from './QueryError';

/** The callbacks of a refresh. */
export interface RefreshOptions {
  /** Always called when the refresh has ended, even if none was started because another load is running. */
  callback?: () => void;
  /** Set only for refreshes that the user has started, to show the error. */
  failed?: (error: ReturnType<typeof toQueryError>) => void;
}
