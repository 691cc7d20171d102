import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { makePagedList } from '../core/pagedList';
import { useNode } from '../core/useNode';
import { itemIconImagesBackground } from '../img/itemTypePictures';
import { Icon } from '../ui/Icon';
import { SelectModal } from '../ui/SelectModal';
import { searchItem as shared } from '../ui/styles/searchItem';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { formatNumber } from '../util/numberTexts';
import type { ItemSortOrder } from '../util/questions';
import { findItems } from './chooseQueries';
import type { TaggedItem } from './drafts';
import { ResultPage, ResultPhoto } from './ResultPage';

interface Props {
  query: string;
  /** The page that has asked for an item. */
  opener: { choose: (item: TaggedItem) => void; add: (query: string) => void };
}

type FoundItem = Awaited<ReturnType<typeof findItems>>[number];

const orders: { value: ItemSortOrder; label: string }[] = [
  { value: 'popular', label: '인기순' },
  { value: 'newest', label: '최신순' },
  { value: 'alphabetic', label: '가나다순' },
];

function makeResultPage({ query }: Props) {
  const { actions, modal } = nodeIndex;
  const state: { sortOrder: ItemSortOrder } = { sortOrder: 'popular' };
  const page = createNode({
    state,
    list: makePagedList<FoundItem>({
      id: ({ eid }) => eid,
      isWhole: () => true,
      async load() {
        const { sortOrder } = page.state;
        const items = await findItems(query, sortOrder);
        const about = { items_count: items.length, query, sort_order: sortOrder };
        actions.log('data_loaded:search_items', about);
        return items;
      },
    }),
    componentDidMount() {
      actions.log('page_loaded', { query });
      void page.list.fetch();
    },

    showOrders() {
      actions.log('select_pressed:items_sort_order');
      modal.openModalWithComponent(SelectModal<ItemSortOrder>, {
        options: orders,
        selected: this.state.sortOrder,
        select: this.sort,
      });
    },
    sort(sortOrder: ItemSortOrder) {
      actions.log('selected:items_sort_order', { sort_order: sortOrder });
      if (sortOrder === this.state.sortOrder) return;
      this.setState({ sortOrder });
      void page.list.fetch();
    },
  });
  return page;
}

function ResultView({ page, query, opener }: Props & { page: ReturnType<typeof makeResultPage> }) {
  const { sortOrder } = useNode(page);
  const count = useNode(page.list, ({ entries }) => entries.length);
  const row = useCallback(
    (item: FoundItem) => <ItemRow item={item} choose={opener.choose} />,
    [opener],
  );
  return (
    <ResultPage
      query={query}
      list={page.list}
      row={row}
      header={
        <View style={styles.bar}>
          <Text style={styles.orderText}>상품 {formatNumber(count)}개</Text>
          {count > 0 && (
            <Touchable style={styles.order} hitSlop={8} onPress={page.showOrders}>
              <Text style={styles.orderText}>
                {orders.find(({ value }) => value === sortOrder)!.label}
              </Text>
              <Icon name="navigation/more_down_small" size={18} color={color.gray700} />
            </Touchable>
          )}
        </View>
      }
      nothing="등록된 상품이 없어요 T.T"
      missing={{ question: '찾는 상품이 없나요?', button: '신규 상품 등록' }}
      add={() => opener.add(query)}
    />
  );
}

function ItemRow({ item, choose }: { item: FoundItem; choose: Props['opener']['choose'] }) {
  const { eid, name, maker, keywords, ratingsCount, defaultPhoto } = item;
  const words = keywords.slice(0, 8).map(keyword => keyword.name);
  return (
    <Touchable
      style={shared.outerContainer}
      pressedStyle={null}
      onPress={() =>
        nodeIndex.actions.do(() => choose(item), 'search_item_row:item_pressed', { item_eid: eid })
      }
    >
      <View style={styles.item}>
        <Text numberOfLines={1} style={shared.name}>
          {name}
        </Text>
        <View style={shared.keywordsContainer}>
          {(maker ? [maker.name, ...words] : words).map((word, no) => (
            <View key={no} style={shared.keyword}>
              <Text style={shared.keywordText}>{word}</Text>
            </View>
          ))}
        </View>
        <Text style={shared.postsCountText}>평가 {ratingsCount}개</Text>
      </View>
      <ResultPhoto photo={defaultPhoto} picture={itemIconImagesBackground[item.icon]} />
    </Touchable>
  );
}

/** All items found for a text, for a review. */
export const PostItemsSearchResultPage = definePage(
  'PostItemsSearchResultPage',
  makeResultPage,
  ResultView,
);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', justifyContent: 'space-between', padding: 16 },
  order: { flexDirection: 'row', alignItems: 'center' },
  orderText: { ...typography.bodySecondary, color: color.gray700 },
  item: { flex: 1, marginRight: 12 },
});
