import { mergeSubscriptions } from '../core/appEvents';
import { createNode } from '../core/createNode';
import { nodeIndex } from '../core/nodeIndex';
import { scrollToTop } from '../ui/lists/scrollToTop';
import type { ArchiveList, ArchiveMode } from './archiveLists';
import { makeArchiveList } from './makeArchiveList';

const state: { mode: ArchiveMode } = { mode: 'rated' };

export type ArchivePageNode = ReturnType<typeof makeArchivePage>;

/** A page with three lists, one of which is visible. */
export const makeArchivePage = (lists: ArchiveList[]) =>
  createNode({
    state,
    lists: lists.map(makeArchiveList),
    unsubscribe: () => {},

    componentDidMount() {
      nodeIndex.actions.log('page_loaded', {});
      this.unsubscribe = mergeSubscriptions(
        ...this.lists.map(({ entries }) => entries.subscribeToUpdates()),
      );
      this.select(state.mode);
    },
    componentWillUnmount() {
      this.unsubscribe();
    },

    shown() {
      return this.lists.find(({ config }) => config.mode === this.state.mode)!;
    },

    /** Switches tabs. Each list keeps its entries and scroll position. */
    select(mode: ArchiveMode): void {
      this.setState({ mode });
      this.shown().show();
    },
    scrollUp(): boolean {
      return scrollToTop(this.shown().entries.list.current);
    },
  });
