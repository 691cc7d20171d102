import { createNode } from '../core/createNode';
import { makePagedList } from '../core/pagedList';
import { subscribeToPostList } from '../core/postSubscriptions';
import { saveRecentlyUsedPostQuery } from '../core/recentlyUsed';
import type { PostRecord } from '../util/records';
import { findMorePosts, findPosts } from './searchQueries';

/** The reviews that match a text. */
export function makePostResults(query: string) {
  const results = createNode({
    /** Of all matches, as the server has counted them. */
    state: { count: 0 },
    isLeft: false,
    posts: makePagedList<PostRecord>({
      id: ({ eid }) => eid,
      async load(held) {
        const last = held.at(-1);
        if (last) return findMorePosts(query, last);
        const { count, posts } = await findPosts(query);
        results.setState({ count });
        // Nobody waits any more: the search may have been deleted from the history since.
        if (!results.isLeft) saveRecentlyUsedPostQuery({ eid: query, text: query });
        return posts;
      },
      subscribe: subscribeToPostList,
    }),

    /** Loads and keeps up to date. Gives back what ends it. */
    start(): () => void {
      void this.posts.fetch();
      const stop = this.posts.subscribeToUpdates();
      return () => {
        this.isLeft = true;
        stop();
      };
    },
  });
  return results;
}
