/*
 * Lays out a full page of reviews: a navigation header on top and a paged list below. `PagedList`
 * takes the `posts` node and passes the list's props to a function, which renders them with
 * `PostList`. Pressing the title scrolls that same list up through the ref held by the node.
 */
import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { PagedList } from '../ui/lists/PagedList';
import { scrollToTop } from '../ui/lists/scrollToTop';
import { ScrollView } from '../ui/lists/ScrollView';
import { NavigationHeader } from '../ui/navigation/NavigationHeader';
import type { PostsPageNode } from './makePostsPage';
import { PostList } from './PostList';

interface Props {
  page: Pick<PostsPageNode, 'posts'>;
  title: string;
  share?: (() => void) | undefined;
  /** Replaces the share button. */
  rightButton?: ReactNode;
  /** Shown above the first review, and also if there are none. */
  above?: ReactElement;
}

/** A page with a list of reviews. */
export function PostsView({ page, title, share, rightButton, above }: Props) {
  const { actions, routes } = nodeIndex;
  // The ref is read when the title is pressed, not during rendering, when the list may not be
  // mounted yet.
  const scrollUp = () => scrollToTop(page.posts.list.current);
  // `above` is used twice: as the header of a filled list, and in a ScrollView as the `empty`
  // content. Without it the `empty` prop is left out altogether.
  return (
    <View style={styles.page}>
      <NavigationHeader
        title={title}
        onPressBack={() => actions.do(routes.back, 'button_pressed:back')}
        onPressTitle={() => actions.do(scrollUp, 'title_pressed:page_scroll_up')}
        onPressShare={share}
        rightButton={rightButton}
      />
      <PagedList node={page.posts} {...(above && { empty: <ScrollView>{above}</ScrollView> })}>
        {list => <PostList {...list} header={above} />}
      </PagedList>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: '#f5f5f5' } });
