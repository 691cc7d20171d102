/*
 * Keeps a sortable list of the items that match a query, and draws the bar that shows their number
 * and order. makeItemResults joins two nodes: the outer one holds the sort order, and the inner
 * paged list holds the items and reads that order whenever it loads. A press on the bar opens the
 * choice of orders, and a new choice empties the list and fetches it again. Between loads, app
 * events patch the items in place.
 */
import { StyleSheet, View } from 'react-native';
import { itemUpdated, mergeSubscriptions, postMoved, postRemoved } from '../core/appEvents';
import { createNode } from '../core/createNode';
import { nodeIndex } from '../core/nodeIndex';
import { makePagedList } from '../core/pagedList';
import { useNode } from '../core/useNode';
import { Icon } from '../ui/Icon';
import { SelectModal } from '../ui/popups/SelectModal';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { ItemSortOrder } from '../util/apiTypes';
import { updateEntries } from '../util/lists';
import { formatNumber } from '../util/numberTexts';

/**
 * Serves both as the options of the popup and as the source of the bar's label, so each sort order
 * in use needs an entry.
 */
const orders: { value: ItemSortOrder; label: string }[] = [
  { value: 'popular', label: '인기순' },
  { value: 'newest', label: '최신순' },
  { value: 'alphabetic', label: '가나다순' },
];

interface FoundItem {
  eid: string;
  /** Missing in the search for an item to write about. */
  postsCount?: number;
}

type Find<Item> = (query: string, sortOrder: ItemSortOrder) => Promise<Item[]>;

/**
 * Returns a copy and leaves the old item untouched. A count of 5 becomes 4, and a missing count is
 * taken as 1 and becomes 0.
 */
const withoutOnePost = <Item extends FoundItem>(item: Item): Item => ({
  ...item,
  postsCount: (item.postsCount ?? 1) - 1,
});

/** The state of a list of items that match a text, in an order that the user selects. */
export function makeItemResults<Item extends FoundItem>(query: string, find: Find<Item>) {
  const { actions, modal } = nodeIndex;
  const state: { sortOrder: ItemSortOrder } = { sortOrder: 'popular' };
  // The load function refers to results itself, which works because it runs after this assignment.
  const results = createNode({
    state,
    list: makePagedList<Item>({
      id: ({ eid }) => eid,
      // One load brings all the matches, so there is no further page to request.
      isComplete: () => true,
      async load() {
        // Read once before the request, so the event names the order that was asked for even if
        // the user picks another one meanwhile.
        const { sortOrder } = results.state;
        const items = await find(query, sortOrder);
        const eventParams = { items_count: items.length, query, sort_order: sortOrder };
        actions.log('data_loaded:search_items', eventParams);
        return items;
      },
      subscribe(change) {
        // An undefined eid equals no item's eid, so such an event changes nothing.
        const update = (eid: string | undefined, apply: (item: Item) => Item) =>
          change(items => updateEntries(items, item => item.eid === eid, apply));
        // Merged so that the list can end all three together. An item patch overwrites just the
        // fields it carries, while a removed or moved post lowers the count of the item it was
        // taken from.
        return mergeSubscriptions(
          itemUpdated.subscribe(patch => update(patch.eid, item => ({ ...item, ...patch }))),
          postRemoved.subscribe(({ deletedFrom }) => update(deletedFrom, withoutOnePost)),
          postMoved.subscribe(({ movedFrom }) => update(movedFrom, withoutOnePost)),
        );
      },
    }),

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
      // Choosing the current order again is logged but causes no request.
      if (sortOrder === this.state.sortOrder) return;
      // Must come before the fetch, as load takes the order from this state.
      this.setState({ sortOrder });
      // Items in the old order must not be shown under the name of the new one, not even after a failure.
      this.list.setState({ entries: [] });
      void this.list.fetch();
    },
  });
  return results;
}

/**
 * Picks the members that do not depend on the item type, so the bar accepts results for any kind
 * of item.
 */
type ItemResults = Pick<ReturnType<typeof makeItemResults>, 'state' | 'subscribe' | 'showOrders'>;

/** Shows the number of items and their order. */
export function ItemResultsBar({ results, count }: { results: ItemResults; count: number }) {
  const { sortOrder } = useNode(results);
  // With no items there is nothing to sort, so the order button is left out.
  return (
    <View style={resultsBar.bar}>
      <Text style={resultsBar.text}>상품 {formatNumber(count)}개</Text>
      {count > 0 && (
        <Touchable style={styles.order} hitSlop={8} onPress={() => results.showOrders()}>
          <Text style={resultsBar.text}>
            {orders.find(({ value }) => value === sortOrder)!.label}
          </Text>
          <Icon name="navigation/more_down_small" size={18} color={color.gray700} />
        </Touchable>
      )}
    </View>
  );
}

/** The bar above a list of results. */
export const resultsBar = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginBottom: 8, // shows the background of the page
    paddingVertical: 12,
    paddingHorizontal: size.pageHorizontalPadding,
    backgroundColor: color.background,
  },
  text: { ...typography.bodySecondary, color: color.gray700 },
});

const styles = StyleSheet.create({ order: { flexDirection: 'row', alignItems: 'center' } });
