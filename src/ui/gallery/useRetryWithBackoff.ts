import { useEffect, useRef } from 'react';

type Timer = ReturnType<typeof setTimeout> | undefined;

/** Until a photo is asked for again (milliseconds); after each further failure twice as long. */
const FIRST_DELAY = 3000;
/** The network may have come back long ago. */
const MAX_DELAY = 30_000;

/**
 * Gives what to call when a photo has not come: `runQuery` then asks for it again. A browser and an iPhone would leave
 * its place empty, also once the network is back.
 */
export function useRetryWithBackoff(uri: string | null, ask: () => void): () => void {
  const next = useRef({ uri, pause: 0, timer: undefined as Timer });
  useEffect(() => () => clearTimeout(next.current.timer), []);
  useEffect(() => {
    // A row that shows another photo by now would break off loading that one, and begin anew.
    if (next.current.uri !== uri) clearTimeout(next.current.timer);
  }, [uri]);
  return () => {
    const former = next.current;
    clearTimeout(former.timer);
    const pause =
      former.uri === uri && former.pause > 0 ? Math.min(2 * former.pause, MAX_DELAY) : FIRST_DELAY;
    next.current = { uri, pause, timer: setTimeout(ask, pause) };
  };
}
