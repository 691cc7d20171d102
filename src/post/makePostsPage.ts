import { createNode } from '../core/createNode';
import { nodeIndex } from '../core/nodeIndex';
import { makePagedList } from '../core/pagedList';
import { subscribeToPostList } from '../core/postSubscriptions';
import type { SubscribeTo } from '../core/withMissedUpdates';
import type { PostRecord } from '../util/records';

export type PostsPageNode = ReturnType<typeof makePostsPage>;

/** A page with a list of reviews. `load` asks for those behind the last one held. */
export const makePostsPage = (
  load: (last: PostRecord | undefined, held: readonly PostRecord[]) => Promise<PostRecord[]>,
  about: object = {},
  subscribe: SubscribeTo<PostRecord[]> = subscribeToPostList,
) =>
  createNode({
    state: {},
    posts: makePagedList<PostRecord>({
      id: ({ eid }) => eid,
      load: held => load(held.at(-1), held),
      subscribe,
    }),
    unsubscribe: () => {},

    componentDidMount() {
      nodeIndex.actions.log('page_loaded', { ...about });
      this.unsubscribe = this.posts.subscribeToUpdates();
      void this.posts.fetch();
    },
    componentWillUnmount() {
      this.unsubscribe();
    },
  });
