let resets = 0;

/** From now on, answers to everything asked so far come too late. */
export function invalidateRequests(): void {
  resets += 1;
}

/**
 * Called when a request leaves. The result tells whether its answer may still change a node's
 * state: not after a login or logout, when it would bring back something of the former user.
 */
export function beginRequest(): () => boolean {
  const asked = resets;
  return () => asked === resets;
}

/**
 * For a load that may start again while it still runs, such as the first page of a list whose filter
 * changes. Makes a `beginRequest` for that load alone: of its questions only the newest counts.
 */
export function latestOnly(): typeof beginRequest {
  let newest = 0;
  return () => {
    const isCurrent = beginRequest();
    newest += 1;
    const number = newest;
    return () => isCurrent() && number === newest;
  };
}
