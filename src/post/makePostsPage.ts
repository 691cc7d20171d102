import { createNode } from '../core/createNode';
import { postRemoved, together } from '../core/news';
import { newsOfPosts } from '../core/newsOfPosts';
import { nodeIndex } from '../core/nodeIndex';
import { makePagedList } from '../core/pagedList';
import { withoutPost } from '../core/postLists';
import type { NewsOf } from '../core/upToDate';
import { scrollToTop } from '../ui/scrollToTop';
import type { PostRecord } from '../util/records';

export type PostsPageNode = ReturnType<typeof makePostsPage>;

const newsOfList: NewsOf<PostRecord[]> = change =>
  together(
    newsOfPosts(change),
    postRemoved.hear(({ eid }) => change(posts => withoutPost(posts, eid))),
  );

/** A page with a list of reviews. `load` asks for those behind the last one held. */
export const makePostsPage = (
  load: (last: PostRecord | undefined) => Promise<PostRecord[]>,
  about: object = {},
) =>
  createNode({
    state: {},
    posts: makePagedList<PostRecord>({
      id: ({ eid }) => eid,
      load: held => load(held.at(-1)),
      news: newsOfList,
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
    scrollUp(): boolean {
      return scrollToTop(this.posts.list.current);
    },
  });
