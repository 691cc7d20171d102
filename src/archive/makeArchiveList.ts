import { createNode } from '../core/createNode';
import { nodeIndex } from '../core/nodeIndex';
import { makePagedList } from '../core/pagedList';
import { afterTransition } from '../core/pageTransitions';
import { latestOnly } from '../core/staleRequests';
import { archiveFilters, noFilters } from './archiveFilters';
import type { ArchiveList } from './archiveLists';
import type { ArchiveEntry, ArchiveFilters } from './archiveQueries';
import { subscribeToArchive } from './archiveSubscription';

export type ArchiveListNode = ReturnType<typeof makeArchiveList>;

/** One list of an archive with its filters. */
export function makeArchiveList(about: ArchiveList) {
  const startFirstPage = latestOnly();
  const list = createNode({
    state: {
      filters: noFilters,
      /** Of all entries that pass the filters, also those that have gone since. */
      total: 0,
    },
    about,
    wasAsked: false,

    entries: makePagedList<ArchiveEntry>({
      id: ({ tid }) => tid,
      subscribe: subscribeToArchive(about),
      async load(held): Promise<ArchiveEntry[]> {
        const { filters } = list.state;
        if (held.length > 0) {
          const last = held.findLast(({ hasMoved }) => !hasMoved);
          return (await about.load(filters, last?.tid ?? null)).entries;
        }
        const isNewest = startFirstPage();
        const { entries, count } = await afterTransition(about.load(filters));
        if (isNewest()) list.takeTotal(count ?? entries.length);
        return entries;
      },
    }),

    takeTotal(total: number): void {
      this.setState({ total });
      const isFiltered = about.filters.some(
        name => name !== 'sortOrder' && archiveFilters[name].isOn(this.state.filters),
      );
      if (about.total && !isFiltered) nodeIndex.login.updateUser({ [about.total]: total });
    },

    count(): number {
      return this.state.total - this.entries.state.entries.filter(({ isGone }) => isGone).length;
    },

    /** Loads it when it is on show for the first time. */
    show(): void {
      if (!this.wasAsked) this.load();
    },

    /** The former entries go at once: they would stand under filters that are not theirs. */
    load(): void {
      this.wasAsked = true;
      this.setState({ total: this.count() });
      this.entries.setState({ entries: [] });
      void this.entries.fetch();
    },

    select(chosen: Partial<ArchiveFilters>): void {
      this.setState({ filters: { ...this.state.filters, ...chosen } });
      this.load();
    },
  });
  return list;
}
