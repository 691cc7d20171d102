/** How long to wait where `requestIdleCallback` is missing (milliseconds). */
const FALLBACK_DELAY = 200;

/** Runs a function once the app is idle. Returns a function that cancels it. */
export function whenIdle(run: () => void): () => void {
  if (typeof requestIdleCallback === 'function') {
    const handle = requestIdleCallback(run, { timeout: 2000 });
    return () => cancelIdleCallback(handle);
  }
  const timer = setTimeout(run, FALLBACK_DELAY);
  return () => clearTimeout(timer);
}
