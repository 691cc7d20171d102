/** How long to wait where `requestIdleCallback` is missing (milliseconds). */
const PAUSE = 200;

/** Runs the function when nothing more urgent is left to do, unless the returned one is called first. */
export function whenIdle(run: () => void): () => void {
  if (typeof requestIdleCallback === 'function') {
    const handle = requestIdleCallback(run, { timeout: 2000 });
    return () => cancelIdleCallback(handle);
  }
  const timer = setTimeout(run, PAUSE);
  return () => clearTimeout(timer);
}
