import { createNode } from '../core/createNode';
import { nodeIndex } from '../core/nodeIndex';
import { makePagedList } from '../core/pagedList';
import type { Rating, UserRecord } from '../util/records';

/** Somebody whom the viewer knows, with the rating or without one. */
export interface Friend extends Partial<Rating> {
  user: UserRecord;
}

/** Friends who did the same with a place or item. */
export interface FriendsTab {
  /** So usage events call it. */
  mode: string;
  title: string;
  order: string;
  empty: string;
  /** Those behind the first `offset`, and how many there are in all. */
  load: (eid: string, offset: number) => Promise<{ count: number; friends: Friend[] }>;
}

export type FriendsPageNode = ReturnType<typeof makeFriendsPage>;

/** `about` names the place or item in usage events. */
export function makeFriendsPage(
  eid: string,
  about: Record<string, string>,
  tabs: readonly FriendsTab[],
  firstMode: string | undefined,
) {
  const { actions } = nodeIndex;
  const state = {
    mode: tabs.find(({ mode }) => mode === firstMode)?.mode ?? tabs[0]!.mode,
    /** How many friends there are in all, by mode. */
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
      loaded(received, { length }) {
        const isFirst = length === 0;
        actions.log(`data_loaded:friend_${mode}${isFirst ? '' : '_more'}`, {
          ...about,
          [`friend_${mode}_count`]: isFirst ? page.state.counts[mode] : length + received.length,
        });
      },
    });

  const page = createNode({
    state,
    /** Each loads by itself. */
    tabs: tabs.map(tab => ({ ...tab, friends: friendsOf(tab) })),

    componentDidMount() {
      actions.log('page_loaded', about);
      this.select(state.mode);
    },

    /** A tab seen before shows what it had until the newest has come. */
    select(mode: string): void {
      this.setState({ mode });
      void this.tabs.find(tab => tab.mode === mode)?.friends.fetch();
    },
  });
  return page;
}
