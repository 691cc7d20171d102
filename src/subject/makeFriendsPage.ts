import { createNode } from '../core/createNode';
import { nodeIndex } from '../core/nodeIndex';
import { makePagedList } from '../core/pagedList';
import type { Rating, UserRecord } from '../util/records';

/** A friend of the viewer, with a rating if there is one. */
export interface Friend extends Partial<Rating> {
  user: UserRecord;
}

/** A tab with friends who did the same with a place or item. */
export interface FriendsTab {
  /** Used in the names of usage events. */
  mode: string;
  title: string;
  order: string;
  empty: string;
  /** Loads the friends starting at `offset`, and their total number. */
  load: (eid: string, offset: number) => Promise<{ count: number; friends: Friend[] }>;
}

export type FriendsPageNode = ReturnType<typeof makeFriendsPage>;

/** `eventParams` identify the place or item in usage events. */
export function makeFriendsPage(
  eid: string,
  eventParams: Record<string, string>,
  tabs: readonly FriendsTab[],
  firstMode: string | undefined,
) {
  const { actions } = nodeIndex;
  const state = {
    mode: tabs.find(({ mode }) => mode === firstMode)?.mode ?? tabs[0]!.mode,
    /** The total number of friends by mode. */
    counts: {} as Record<string, number>,
  };

  const friendsOf = ({ mode, load }: FriendsTab) =>
    makePagedList<Friend>({
      id: ({ user }) => user.eid,
      async load({ length }) {
        const { count, friends } = await load(eid, length);
        if (length === 0) page.setState({ counts: { ...page.state.counts, [mode]: count } });
        return friends;
      },
      onLoaded(received, { length }) {
        const isFirst = length === 0;
        actions.log(`data_loaded:friend_${mode}${isFirst ? '' : '_more'}`, {
          ...eventParams,
          [`friend_${mode}_count`]: isFirst ? page.state.counts[mode] : length + received.length,
        });
      },
    });

  const page = createNode({
    state,
    /** Each tab has a list of its own. */
    tabs: tabs.map(tab => ({ ...tab, friends: friendsOf(tab) })),

    componentDidMount() {
      actions.log('page_loaded', eventParams);
      this.select(state.mode);
    },

    /** Reloads the tab. It keeps its previous friends until then. */
    select(mode: string): void {
      this.setState({ mode });
      void this.tabs.find(tab => tab.mode === mode)?.friends.fetch();
    },
  });
  return page;
}
