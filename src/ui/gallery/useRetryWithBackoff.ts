import { useEffect, useRef } from 'react';

type Timer = ReturnType<typeof setTimeout> | undefined;

/** The delay before the first retry (milliseconds). It doubles after each further failure. */
const FIRST_DELAY = 3000;
/** Limits how long a photo stays missing after the network is back. */
const MAX_DELAY = 30_000;

/**
 * Returns a function to call when a photo has failed to load. It calls `reload` after a delay.
 * Browsers and iPhones would otherwise leave the photo empty, even when the network is back.
 */
export function useRetryWithBackoff(uri: string | null, reload: () => void): () => void {
  const retry = useRef({ uri, delay: 0, timer: undefined as Timer });
  useEffect(() => () => clearTimeout(retry.current.timer), []);
  useEffect(() => {
    // If the row shows another photo by now, the retry would interrupt that photo and load it again.
    if (retry.current.uri !== uri) clearTimeout(retry.current.timer);
  }, [uri]);
  return () => {
    const last = retry.current;
    clearTimeout(last.timer);
    const delay =
      last.uri === uri && last.delay > 0 ? Math.min(2 * last.delay, MAX_DELAY) : FIRST_DELAY;
    retry.current = { uri, delay, timer: setTimeout(reload, delay) };
  };
}
