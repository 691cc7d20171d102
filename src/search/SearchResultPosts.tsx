/*
 * Shows the reviews found for one query, with the total above them once the list has loaded. The
 * node from makePostResults is created once, so another query needs a new mount.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNode } from '../core/useNode';
import { PostList } from '../post/PostList';
import { PagedList } from '../ui/lists/PagedList';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import { formatNumber } from '../util/numberTexts';
import { resultsBar } from './itemResults';
import { makePostResults } from './makePostResults';
import { NothingFound } from './NothingFound';

/** All reviews that match a text. */
export function SearchResultPosts({ query }: { query: string }) {
  const [results] = useState(() => makePostResults(query));
  // The total and not the length of the list: with 135 matches and 20 loaded, the bar says 135.
  const { count } = useNode(results);
  const isLoaded = useNode(results.posts, ({ loadingStatus }) => loadingStatus === 'LOADED');
  // The function returned by start becomes the cleanup. It also marks the node as unmounted, which
  // keeps a late response from saving the query.
  useEffect(() => results.start(), [results]);
  return (
    <View style={styles.results}>
      {isLoaded && (
        <View style={resultsBar.bar}>
          <Text style={resultsBar.text}>리뷰 {formatNumber(count)}개</Text>
        </View>
      )}
      <PagedList node={results.posts} empty={<NothingFound text="검색된 리뷰가 없어요 T.T" />}>
        {list => <PostList {...list} />}
      </PagedList>
    </View>
  );
}

const styles = StyleSheet.create({ results: { flex: 1, backgroundColor: color.gray150 } });
