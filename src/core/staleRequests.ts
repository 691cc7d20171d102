let resets = 0;

/** Makes all requests that have been started so far stale. */
export function invalidateRequests(): void {
  resets += 1;
}

/**
 * Call this when a request starts. The returned function says whether its response may still change a node's
 * state. After a login or logout it returns false, as the response belongs to the previous user.
 */
export function beginRequest(): () => boolean {
  const resetsAtStart = resets;
  return () => resetsAtStart === resets;
}

/**
 * Creates a `beginRequest` for one kind of load. Each new request also makes the previous one stale. Use it for
 * loads that may restart before they end, such as the first page of a list whose filter changes.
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
