import { createNode } from '../core/createNode';
import { toQueryError } from '../core/QueryError';
import { searchClient } from '../core/searchClient';
import type { ErrorType } from '../util/errorTexts';

/** The pause in typing after which suggestions are requested (milliseconds). */
const DEBOUNCE = 200;

interface State<Suggestions> {
  /** The text of the visible suggestions, until those for the newest text have arrived. */
  query: string;
  result: Suggestions | null;
  /** The type of the error if the request for the newest text has failed. */
  failure: ErrorType | null;
}

interface Options {
  debounce?: number;
  /** Called with each text for which suggestions are requested or taken from the cache. */
  onRequest?: ((query: string) => void) | undefined;
}

/** Loads suggestions while the user types, once for each text. Only those for the current text are shown. */
export function makeSuggestions<Suggestions>(
  load: (query: string) => Promise<Suggestions>,
  { debounce = DEBOUNCE, onRequest }: Options = {},
) {
  const state: State<Suggestions> = { query: '', result: null, failure: null };
  const cache = new Map<string, Suggestions>();
  let timer: ReturnType<typeof setTimeout> | undefined;
  /**
   * The request for suggestions. `searchClient` also sends the search that a tap on a suggestion starts,
   * which must not be aborted.
   */
  let request: XMLHttpRequest | null = null;

  return createNode({
    state,

    /** Requests suggestions for the newest text and cancels the previous request. */
    suggest(query: string) {
      this.stop();
      if (this.state.failure !== null) this.setState({ failure: null });
      const result = cache.get(query) ?? null;
      if (query === '' || result) {
        onRequest?.(query);
        this.setState({ query, result });
      } else {
        timer = setTimeout(() => void this.sendRequest(query), debounce);
      }
    },

    async sendRequest(query: string) {
      onRequest?.(query);
      const loading = load(query);
      const ownRequest = searchClient.lastXhr;
      request = ownRequest;
      try {
        const result = await loading;
        cache.set(query, result);
        if (request === ownRequest) this.setState({ query, result });
      } catch (error) {
        if (request === ownRequest) this.setState({ failure: toQueryError(error).type });
      }
    },

    stop() {
      clearTimeout(timer);
      request?.abort();
      request = null;
    },
  });
}
