import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { NavigationHeader } from '../ui/NavigationHeader';
import { PagedList } from '../ui/PagedList';
import type { PostsPageNode } from './makePostsPage';
import { PostList } from './PostList';

interface Props {
  page: PostsPageNode;
  title: string;
  share?: () => void;
}

/** A page that is nothing but a list of reviews. */
export function PostsView({ page, title, share }: Props) {
  const { actions, routes } = nodeIndex;
  return (
    <View style={styles.page}>
      <NavigationHeader
        title={title}
        onPressBack={() => actions.do(routes.back, 'button_pressed:back')}
        onPressTitle={() => actions.do(page.scrollUp, 'title_pressed:page_scroll_up')}
        onPressShare={share}
      />
      <PagedList node={page.posts}>{list => <PostList {...list} />}</PagedList>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: '#f5f5f5' } });
