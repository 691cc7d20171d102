import { createRef } from 'react';
import type { LoadingStatus } from '../util/errorTexts';
import { actions } from './actionsNode';
import { createNode } from './createNode';
import type { ListHandle } from './ListHandle';
import { afterTransition } from './pageTransitions';
import { toQueryError } from './QueryError';
import { latestOnly } from './staleRequests';
import { withMissedUpdates } from './withMissedUpdates';
import type { SubscribeTo } from './withMissedUpdates';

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
  subscribe?: SubscribeTo<Entry[]>;
}

const noUpdates = () => () => {};

export type PagedListNode<Entry> = ReturnType<typeof makePagedList<Entry>>;

/** A list that the server gives page by page. `ui/PagedList` draws it. */
export function makePagedList<Entry>(source: Source<Entry>) {
  const { id, load, loaded, isWhole, subscribe = noUpdates } = source;
  /** A further page joins only the list for which it was asked. */
  const beginRequest = latestOnly();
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
    subscribeToUpdates(): () => void {
      return subscribe(update => this.setState({ entries: update(this.state.entries) }));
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
      const isCurrent = beginRequest();
      this.setState({ isFetching: true });
      try {
        const received = await withMissedUpdates(afterTransition(load(held)), subscribe);
        if (!isCurrent()) return;
        loaded?.(received, held);
        // Updates may have changed what is held, and moved the pages of the server.
        const before = held.length > 0 ? this.state.entries : [];
        const known = new Set(before.map(id));
        const entries = [...before, ...received.filter(entry => !known.has(id(entry)))];
        this.setState({ loadingStatus: 'LOADED', isFetching: false, entries });
      } catch (error) {
        if (!isCurrent()) return;
        const { type, message } = toQueryError(error);
        this.setState({ isFetching: false });
        if (held.length === 0) this.setState({ loadingStatus: type, errorMessage: message });
      }
    },
  });
}
