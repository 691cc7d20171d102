import { createRef } from 'react';
import type { LoadingStatus } from '../util/errorTexts';
import { actions } from './actionsNode';
import { createNode } from './createNode';
import { newestQuestion } from './lateAnswers';
import type { ListHandle } from './ListHandle';
import { failureOf } from './QueryError';
import { afterSlide } from './slides';
import { upToDate } from './upToDate';
import type { NewsOf } from './upToDate';

interface State<Entry> {
  /** Of the first page. */
  loadingStatus: LoadingStatus;
  errorMessage: string;
  entries: Entry[];
  /** Any page is on its way. */
  isFetching: boolean;
}

interface Source<Entry> {
  id: (entry: Entry) => string;
  /** Asks for what follows the held entries; for the first page there are none. */
  load: (held: readonly Entry[]) => Promise<Entry[]>;
  /** For usage events. */
  loaded?: (received: readonly Entry[], held: readonly Entry[]) => void;
  /** Whether nothing can follow; without it each arrival at the end asks for more. */
  isWhole?: (held: readonly Entry[]) => boolean;
  news?: NewsOf<Entry[]>;
}

const noNews = () => () => {};

export type PagedListNode<Entry> = ReturnType<typeof makePagedList<Entry>>;

/** A list that the server gives page by page. `ui/PagedList` draws it. */
export function makePagedList<Entry>(source: Source<Entry>) {
  const { id, load, loaded, isWhole, news = noNews } = source;
  /** A further page joins only the list for which it was asked. */
  const startQuestion = newestQuestion();
  const state: State<Entry> = {
    loadingStatus: 'LOADING',
    errorMessage: '',
    entries: [],
    isFetching: false,
  };

  return createNode({
    state,
    id,
    list: createRef<ListHandle>(),

    /** Keeps what is held up to date. Gives back what ends it. */
    hearNews(): () => void {
      return news(update => this.setState({ entries: update(this.state.entries) }));
    },

    /** Loads the first page, also in place of all that is held. */
    async fetch(): Promise<void> {
      this.setState({ loadingStatus: 'LOADING' });
      await this.ask([]);
    },

    endReached(): void {
      actions.log('page_scroll:end_reached', {});
      const { entries, isFetching } = this.state;
      if (entries.length > 0 && !isFetching && !isWhole?.(entries)) void this.ask(entries);
    },

    async ask(held: readonly Entry[]): Promise<void> {
      const isWanted = startQuestion();
      this.setState({ isFetching: true });
      try {
        const received = await upToDate(afterSlide(load(held)), news);
        if (!isWanted()) return;
        loaded?.(received, held);
        // News may have changed what is held, and moved the pages of the server.
        const before = held.length > 0 ? this.state.entries : [];
        const known = new Set(before.map(id));
        const entries = [...before, ...received.filter(entry => !known.has(id(entry)))];
        this.setState({ loadingStatus: 'LOADED', isFetching: false, entries });
      } catch (error) {
        if (!isWanted()) return;
        const { type, message } = failureOf(error);
        this.setState({ isFetching: false });
        if (held.length === 0) this.setState({ loadingStatus: type, errorMessage: message });
      }
    },
  });
}
