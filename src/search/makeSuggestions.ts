import { createNode } from '../core/createNode';
import { toQueryError } from '../core/QueryError';
import { searchClient } from '../core/searchClient';
import type { ErrorType } from '../util/errorTexts';

/** Whoever types on has not finished the word (milliseconds). */
const DEBOUNCE = 200;

interface State<Answer> {
  /** The text that the answer belongs to: on show until the one for the newest text is there. */
  query: string;
  answer: Answer | null;
  /** The type of the error when the newest text brought no answer. */
  failure: ErrorType | null;
}

interface Options {
  pause?: number;
  /** Told of each text for which suggestions are asked for or stand ready. */
  onRequest?: ((query: string) => void) | undefined;
}

/**
 * Asks what may be meant while somebody types. Only the answer for the text that stands in the field
 * shows. What was answered once needs no second request.
 */
export function makeSuggestions<Answer>(
  load: (query: string) => Promise<Answer>,
  { pause = DEBOUNCE, onRequest }: Options = {},
) {
  const state: State<Answer> = { query: '', answer: null, failure: null };
  const answers = new Map<string, Answer>();
  let timer: ReturnType<typeof setTimeout> | undefined;
  /** The list's own: the same client carries the search that a tap on a suggestion starts. */
  let request: XMLHttpRequest | null = null;

  return createNode({
    state,

    /** The newest text takes the place of all before. */
    suggest(query: string) {
      this.stop();
      if (this.state.failure !== null) this.setState({ failure: null });
      const answer = answers.get(query) ?? null;
      if (query === '' || answer) {
        onRequest?.(query);
        this.setState({ query, answer });
      } else {
        timer = setTimeout(() => void this.ask(query), pause);
      }
    },

    async ask(query: string) {
      onRequest?.(query);
      const loading = load(query);
      const ours = searchClient.lastXhr;
      request = ours;
      try {
        const answer = await loading;
        answers.set(query, answer);
        if (request === ours) this.setState({ query, answer });
      } catch (error) {
        if (request === ours) this.setState({ failure: toQueryError(error).type });
      }
    },

    stop() {
      clearTimeout(timer);
      request?.abort();
      request = null;
    },
  });
}
