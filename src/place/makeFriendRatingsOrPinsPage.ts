/*
 * Holds two paged lists of friends, those who rated a place and those who pinned it, with the
 * current tab and the total of each. Selecting a tab fetches its list, and the first page also
 * brings the total.
 */
import { createNode } from '../core/createNode';
import { nodeIndex } from '../core/nodeIndex';
import { makePagedList } from '../core/pagedList';
import { loadFriendPins, loadFriendRatings } from './placeQueries';
import type { Friend } from './placeQueries';

type Mode = 'ratings' | 'pins';

export interface FriendRatingsOrPinsPageProps {
  placeEid: string;
  /** What shows first; the ratings unless it is "pins". */
  mode?: Mode | undefined;
}

interface State {
  mode: Mode;
  /** How many friends there are in all. */
  counts: Record<Mode, number>;
}

const loads = { ratings: loadFriendRatings, pins: loadFriendPins };

export type FriendRatingsOrPinsPageNode = ReturnType<typeof makeFriendRatingsOrPinsPage>;

export function makeFriendRatingsOrPinsPage(props: FriendRatingsOrPinsPageProps) {
  const { actions } = nodeIndex;
  const about = { place_eid: props.placeEid };
  const state: State = { mode: props.mode ?? 'ratings', counts: { ratings: 0, pins: 0 } };

  // Refers to `page`, which is assigned further down, so neither callback may run before
  // `createNode` has returned.
  const friendsWith = (kind: Mode) =>
    makePagedList<Friend>({
      id: ({ user }) => user.eid,
      async load({ length }) {
        const { count, friends } = await loads[kind](props.placeEid, length);
        // Replaces the count of this kind alone, so two tabs that load at once do not reset each
        // other's.
        if (length === 0) page.setState({ counts: { ...page.state.counts, [kind]: count } });
        return friends;
      },
      loaded(received, { length }) {
        // The first page logs the total, which `load` has stored by then. Later ones log how many
        // have been received: 20 and then 10 more give 30.
        const isFirst = length === 0;
        actions.log(`data_loaded:friend_${kind}${isFirst ? '' : '_more'}`, {
          ...about,
          [`friend_${kind}_count`]: isFirst ? page.state.counts[kind] : length + received.length,
        });
      },
    });

  const page = createNode({
    state,
    /** Each tab loads by itself. */
    lists: { ratings: friendsWith('ratings'), pins: friendsWith('pins') },

    componentDidMount() {
      actions.log('page_loaded', about);
      this.select(state.mode);
    },

    /** A tab seen before shows what it had until the newest has come. */
    select(mode: Mode): void {
      this.setState({ mode });
      void this.lists[mode].fetch();
    },
  });
  return page;
}
