/*
 * Builds a page node that holds a paged list of reviews and ties it to the page's lifetime.
 * Mounting logs the view, subscribes the list to updates and starts the first fetch; unmounting
 * ends the subscription.
 */
import type { EventParams } from '../core/actionsNode';
import { createNode } from '../core/createNode';
import { nodeIndex } from '../core/nodeIndex';
import { makePagedList } from '../core/pagedList';
import { subscribeToPostList } from '../core/postSubscriptions';
import type { SubscribeTo } from '../core/withMissedUpdates';
import type { PostRecord } from '../util/records';

export type PostsPageNode = ReturnType<typeof makePostsPage>;

/** A page with a list of reviews. `load` gets the last loaded review, and returns those after it. */
export const makePostsPage = (
  load: (last: PostRecord | undefined, loaded: readonly PostRecord[]) => Promise<PostRecord[]>,
  eventParams: EventParams = {},
  subscribe: SubscribeTo<PostRecord[]> = subscribeToPostList,
) =>
  createNode({
    state: {},
    posts: makePagedList<PostRecord>({
      id: ({ eid }) => eid,
      // `at(-1)` is undefined while nothing is loaded, which asks `load` for the first reviews.
      load: loaded => load(loaded.at(-1), loaded),
      subscribe,
    }),
    // Does nothing until mounting replaces it.
    unsubscribe: () => {},

    componentDidMount() {
      nodeIndex.actions.log('page_loaded', eventParams);
      this.unsubscribe = this.posts.subscribeToUpdates();
      void this.posts.fetch();
    },
    componentWillUnmount() {
      this.unsubscribe();
    },
  });
