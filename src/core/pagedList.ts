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
  /** The status of the first page. */
  loadingStatus: LoadingStatus;
  errorMessage: string;
  entries: Entry[];
  /** Any page is loading. */
  isFetching: boolean;
}

interface Source<Entry> {
  id: (entry: Entry) => string;
  /** Loads the page after the previous entries. They are empty for the first page. */
  load: (previous: readonly Entry[]) => Promise<Entry[]>;
  /** Called with each page that has loaded, for example to log it. */
  onLoaded?: (received: readonly Entry[], previous: readonly Entry[]) => void;
  /** Whether the list is complete. Without it, the list requests another page each time its end is reached. */
  isComplete?: (previous: readonly Entry[]) => boolean;
  subscribe?: SubscribeTo<Entry[]>;
}

const noUpdates = () => () => {};

export type PagedListNode<Entry> = ReturnType<typeof makePagedList<Entry>>;

/** Creates the node of a list that is loaded page by page. `ui/PagedList` renders it. */
export function makePagedList<Entry>(source: Source<Entry>) {
  const { id, load, onLoaded, isComplete, subscribe = noUpdates } = source;
  /** Drops a further page if the list was reloaded since its request. */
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

    /** Keeps the entries up to date. Returns the function that unsubscribes. */
    subscribeToUpdates(): () => void {
      return subscribe(update => {
        const entries = update(this.state.entries);
        if (entries !== this.state.entries) this.setState({ entries });
      });
    },

    /** Loads the first page, which replaces all entries. */
    async fetch(): Promise<void> {
      this.setState({ loadingStatus: 'LOADING' });
      await this.loadPage([]);
    },

    endReached(): void {
      actions.log('page_scroll:end_reached', {});
      const { entries, isFetching } = this.state;
      if (entries.length > 0 && !isFetching && !isComplete?.(entries)) void this.loadPage(entries);
    },

    async loadPage(previous: readonly Entry[]): Promise<void> {
      const isCurrent = beginRequest();
      this.setState({ isFetching: true });
      try {
        const received = await withMissedUpdates(afterTransition(load(previous)), subscribe);
        if (!isCurrent()) return;
        onLoaded?.(received, previous);
        // Updates may have changed the entries during the request, and shifted the server's pages.
        const current = previous.length > 0 ? this.state.entries : [];
        const knownIds = new Set(current.map(id));
        const entries = [...current, ...received.filter(entry => !knownIds.has(id(entry)))];
        this.setState({ loadingStatus: 'LOADED', isFetching: false, entries });
      } catch (error) {
        if (!isCurrent()) return;
        const { type, message } = toQueryError(error);
        this.setState({ isFetching: false });
        if (previous.length === 0) this.setState({ loadingStatus: type, errorMessage: message });
      }
    },
  });
}
