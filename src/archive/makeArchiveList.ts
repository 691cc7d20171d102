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

/** A list of an archive, with its filters. */
export function makeArchiveList(config: ArchiveList) {
  const startFirstPage = latestOnly();
  const list = createNode({
    state: {
      filters: noFilters,
      /** The number of entries that match the filters, including those removed since loading. */
      total: 0,
    },
    config,
    isRequested: false,

    entries: makePagedList<ArchiveEntry>({
      id: ({ tid }) => tid,
      subscribe: subscribeToArchive(config),
      async load(loaded): Promise<ArchiveEntry[]> {
        const { filters } = list.state;
        if (loaded.length > 0) {
          const last = loaded.findLast(({ hasMoved }) => !hasMoved);
          return (await config.load(filters, last?.tid ?? null)).entries;
        }
        const isLatest = startFirstPage();
        const { entries, count } = await afterTransition(config.load(filters));
        if (isLatest()) list.updateTotal(count ?? entries.length);
        return entries;
      },
    }),

    updateTotal(total: number): void {
      this.setState({ total });
      const isFiltered = config.filters.some(
        name => name !== 'sortOrder' && archiveFilters[name].isOn(this.state.filters),
      );
      if (config.total && !isFiltered) nodeIndex.login.updateUser({ [config.total]: total });
    },

    count(): number {
      return (
        this.state.total - this.entries.state.entries.filter(({ isRemoved }) => isRemoved).length
      );
    },

    /** Loads the list when it is first shown. */
    show(): void {
      if (!this.isRequested) this.load();
    },

    /** Clears the entries immediately, since they do not match the new filters. */
    load(): void {
      this.isRequested = true;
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
