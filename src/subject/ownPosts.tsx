/*
 * Shows the viewer's own posts about a place or item as a paged list that follows changes made
 * elsewhere. The page node owns the list: mounting it starts listening and fetches the first
 * posts, and unmounting stops the listening.
 */
import { StyleSheet, View } from 'react-native';
import { createNode } from '../core/createNode';
import { postRemoved, together } from '../core/news';
import { newsOfPosts } from '../core/newsOfPosts';
import { nodeIndex } from '../core/nodeIndex';
import { makePagedList } from '../core/pagedList';
import { withoutPost } from '../core/postLists';
import type { NewsOf } from '../core/upToDate';
import { useNode } from '../core/useNode';
import { PostList } from '../post/PostList';
import { NavigationHeader } from '../ui/NavigationHeader';
import { PagedList } from '../ui/PagedList';
import type { PostRecord } from '../util/records';

/**
 * Joins updates of posts with removals, so that a deleted post also leaves the list.
 */
const newsOfOwnPosts: NewsOf<PostRecord[]> = change =>
  together(
    newsOfPosts(change),
    postRemoved.hear(({ eid }) => change(posts => withoutPost(posts, eid))),
  );

/** `load` asks for the posts behind the last one held. */
export const makeOwnPostsPage = (load: (last: PostRecord | undefined) => Promise<PostRecord[]>) =>
  createNode({
    state: {},
    posts: makePagedList<PostRecord>({
      id: ({ eid }) => eid,
      // An empty list has no last post, so `load` then gets `undefined` and has to return the
      // first posts.
      load: held => load(held.at(-1)),
      news: newsOfOwnPosts,
    }),
    // Does nothing until mounting replaces it, so unmounting can call it in any case.
    stopHearing: () => {},

    componentDidMount() {
      nodeIndex.actions.log('page_loaded');
      // Listening starts before the fetch, which leaves no gap between the two in which a change
      // could go unheard.
      this.stopHearing = this.posts.hearNews();
      void this.posts.fetch();
    },
    componentWillUnmount() {
      this.stopHearing();
    },
    scrollToTop() {
      // Does nothing while no list is attached to the ref.
      this.posts.list.current?.scrollTo(0, true);
    },
  });

/** What the viewer has written about a place or item. */
export function OwnPostsView({ page }: { page: ReturnType<typeof makeOwnPostsPage> }) {
  const { actions, login, routes } = nodeIndex;
  // Without a user the name is empty and the title shows only its fixed ending.
  const name = useNode(login, ({ user }) => user?.name ?? '');
  return (
    <View style={styles.page}>
      <NavigationHeader
        title={`${name}님의 리뷰`}
        onPressBack={() => actions.do(routes.back, 'button_pressed:back')}
        onPressTitle={() => actions.do(page.scrollToTop, 'title_pressed:page_scroll_up')}
      />
      <PagedList node={page.posts}>{list => <PostList {...list} />}</PagedList>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: '#f5f5f5' } });
