/*
 * Shows the items found for one query, under a bar with their number and order, and offers to add
 * an item that is missing. The component creates its results node once, fetches when it mounts and
 * follows updates until it unmounts. The query is therefore fixed for the life of the list, and a
 * parent has to mount a new component for another text, as TimelineSearchPage does with a key.
 */
import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { ItemRow } from '../item/ItemRow';
import { AddMissing } from '../ui/AddMissing';
import { List } from '../ui/lists/List';
import { PagedList } from '../ui/lists/PagedList';
import { color } from '../ui/theme';
import { createNewItem } from './createNewItem';
import { ItemResultsBar, makeItemResults } from './itemResults';
import { NothingFound } from './NothingFound';
import { openItem } from './openFound';
import { findItems } from './searchQueries';
import type { FoundItem } from './searchQueries';

/** All items that match a text. */
export function SearchResultItems({ query }: { query: string }) {
  // The initializer runs on the first render alone; a later query prop would reach the rows and
  // the button but not this list.
  const [results] = useState(() => makeItemResults(query, findItems));
  const { loadingStatus, entries } = useNode(results.list);
  // React calls the returned function on unmount, which ends the subscription.
  useEffect(() => {
    void results.list.fetch();
    return results.list.subscribeToUpdates();
  }, [results]);
  // Stays the same function while the query is the same. Numbers start at 1 for the event log, so
  // index 0 is logged as 1.
  const row = useCallback(
    (item: FoundItem, index: number) => <FoundItemRow item={item} no={index + 1} query={query} />,
    [query],
  );
  const addMissing = (
    <AddMissing
      question="찾는 상품이 없나요?"
      button="신규 상품 등록"
      onPress={() => createNewItem(query)}
    />
  );
  // The bar waits for LOADED, so the length of an unfinished list is not presented as the number
  // of results.
  return (
    <View style={styles.results}>
      {loadingStatus === 'LOADED' && <ItemResultsBar results={results} count={entries.length} />}
      <PagedList
        node={results.list}
        empty={
          <>
            <NothingFound text="검색 결과가 없습니다 😭" />
            {addMissing}
          </>
        }
      >
        {list => <List {...list} row={row} footer={addMissing} usualHeight={105} />}
      </PagedList>
    </View>
  );
}

function FoundItemRow({ item, no, query }: { item: FoundItem; no: number; query: string }) {
  const { eid, keywords, postsCount, maker } = item;
  function open() {
    nodeIndex.actions.log('item_row:item_pressed', { no, item_eid: eid, query });
    openItem(item);
  }
  return (
    <ItemRow
      item={item}
      tags={keywords.slice(0, 8).map(({ name }) => name)}
      count={`리뷰 ${postsCount}개`}
      maker={maker?.name ?? ''}
      onPress={open}
    />
  );
}

const styles = StyleSheet.create({ results: { flex: 1, backgroundColor: color.gray150 } });
