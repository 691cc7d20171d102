import { StyleSheet } from 'react-native';
import {
  getRecentlyUsedItemQueries,
  getRecentlyUsedItems,
  removeRecentlyUsedItem,
  removeRecentlyUsedItemQuery,
} from '../core/recentlyUsed';
import { FilledButton } from '../ui/FilledButton';
import { size } from '../ui/theme';
import { createNewItem } from './createNewItem';
import { openItem } from './openFound';
import { orEmpty, queryEntries, SearchHistory } from './SearchHistory';
import type { HistoryEntry } from './SearchHistory';

interface Props {
  searchItems: (text: string) => void;
}

/** Recent search texts and recently opened items, and a button to add a new item. */
export function SearchHistoryItems({ searchItems }: Props) {
  const entries = ({ queries, items }: Awaited<ReturnType<typeof readRecent>>): HistoryEntry[] => [
    ...queryEntries(queries, searchItems, removeRecentlyUsedItemQuery),
    ...items.map(item => ({
      key: item.eid,
      icon: 'attribute/item_stroke' as const,
      text: item.name,
      open: () => openItem(item),
      remove: () => removeRecentlyUsedItem(item),
    })),
  ];
  return (
    <SearchHistory
      name="items"
      heading="상품 최근 검색어"
      read={readRecent}
      entries={entries}
      footer={
        <FilledButton
          icon="action/plus"
          text="신규 상품 등록"
          style={styles.newItem}
          onPress={() => createNewItem()}
        />
      }
    />
  );
}

async function readRecent() {
  const [queries, items] = await Promise.all([
    orEmpty(getRecentlyUsedItemQueries()),
    orEmpty(getRecentlyUsedItems()),
  ]);
  return { queries, items };
}

const styles = StyleSheet.create({ newItem: { margin: size.pageHorizontalPadding } });
