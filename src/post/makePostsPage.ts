import { createNode } from '../core/createNode';
import { newsOfPostList } from '../core/newsOfPosts';
import { nodeIndex } from '../core/nodeIndex';
import { makePagedList } from '../core/pagedList';
import type { NewsOf } from '../core/upToDate';
import type { PostRecord } from '../util/records';

export type PostsPageNode = ReturnType<typeof makePostsPage>;

/** A page with a list of reviews. `load` asks for those behind the last one held. */
export const makePostsPage = (
  load: (last: PostRecord | undefined, held: readonly PostRecord[]) => Promise<PostRecord[]>,
  about: object = {},
  news: NewsOf<PostRecord[]> = newsOfPostList,
) =>
  createNode({
    state: {},
    posts: makePagedList<PostRecord>({
      id: ({ eid }) => eid,
      load: held => load(held.at(-1), held),
      news,
    }),
    stopHearing: () => {},

    componentDidMount() {
      nodeIndex.actions.log('page_loaded', { ...about });
      this.stopHearing = this.posts.hearNews();
      void this.posts.fetch();
    },
    componentWillUnmount() {
      this.stopHearing();
    },
  });
