import { createNode } from '../core/createNode';
import { makePagedList } from '../core/pagedList';
import { subscribeToPostList } from '../core/postSubscriptions';
import { saveRecentlyUsedPostQuery } from '../core/recentlyUsed';
import type { PostRecord } from '../util/records';
import { findMorePosts, findPosts } from './searchQueries';

/** The state of a list of reviews that match a text. */
export function makePostResults(query: string) {
  const results = createNode({
    /** The number of all matches, counted by the server. */
    state: { count: 0 },
    isUnmounted: false,
    posts: makePagedList<PostRecord>({
      id: ({ eid }) => eid,
      async load(loadedPosts) {
        const last = loadedPosts.at(-1);
        if (last) return findMorePosts(query, last);
        const { count, posts } = await findPosts(query);
        results.setState({ count });
        // Only while the list is mounted: the search may have been deleted from the history since.
        if (!results.isUnmounted) saveRecentlyUsedPostQuery({ eid: query, text: query });
        return posts;
      },
      subscribe: subscribeToPostList,
    }),

    /** Loads the list and subscribes to updates. Returns the function that unsubscribes. */
    start(): () => void {
      void this.posts.fetch();
      const unsubscribe = this.posts.subscribeToUpdates();
      return () => {
        this.isUnmounted = true;
        unsubscribe();
      };
    },
  });
  return results;
}
