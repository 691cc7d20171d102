/*
 * Lets the user pick the item that a review is about, from recent items, suggestions or a page
 * with all results. The page node holds the actions, and `searchFor` packs them with the item
 * queries into the description that the shared search view works from. A chosen item closes the
 * pages above the composer and goes to the callback of the opener. The form for a new item gets
 * the same `choose`, so its item takes the same path.
 */
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { requireLogin } from '../core/requireLogin';
import { dismissKeyboard } from '../platform/keyboard';
import { backToComposer } from './backToComposer';
import { loadRecentItems, suggestItems } from './chooseQueries';
import { CompactRow } from './CompactRow';
import { PostItemsSearchResultPage } from './PostItemsSearchResultPage';
import type { TaggedItem } from './review';
import { SubjectSearchView } from './SubjectSearch';
import type { SubjectSearch } from './SubjectSearch';

interface Props {
  selectItemFromSearch: (item: TaggedItem) => void;
}

function makeSelectItemPage({ selectItemFromSearch }: Props) {
  const { actions, routes } = nodeIndex;
  // Must run while the page is being created: it derives the position of the composer from the
  // routes that are open at this moment, not from those open when an item is chosen.
  const returnToComposer = backToComposer();
  return createNode({
    state: {},
    componentDidMount() {
      actions.log('page_loaded');
    },
    choose(item: TaggedItem) {
      dismissKeyboard();
      actions.log('item_selected', { item_eid: item.eid });
      returnToComposer();
      selectItemFromSearch(item); // opens the rating popup after the pages have closed
    },
    add(query: string) {
      dismissKeyboard();
      actions.log('button_pressed:create_new_item', { query });
      // If `requireLogin` returns false, the form isn't opened and this page stays as it is. The
      // last argument of the form goes back by one step, without choosing anything.
      if (requireLogin()) routes.showAddNewItem(query, this.choose, () => routes.rootBack());
    },
  });
}

type PageNode = ReturnType<typeof makeSelectItemPage>;

const PLACE_HOLDER = '상품 이름을 검색하세요';

const searchFor = (page: PageNode): SubjectSearch<TaggedItem & { saved?: boolean }> => ({
  kind: 'items',
  loadFirst: loadRecentItems,
  suggest: suggestItems,
  // The key is set here because the search view maps its subjects straight to these elements
  // without adding keys.
  row: item => <ItemRow key={item.eid} item={item} choose={page.choose} />,
  missing: { question: '찾는 상품이 없나요?', button: '신규 상품 등록' },
  add: page.add,
  search: query =>
    nodeIndex.routes.rootRoute(PostItemsSearchResultPage, 'PushFromRight', {
      query,
      opener: page,
    }),
});

/** Chooses the item to tag in a review. */
function SelectItemView({ page }: { page: PageNode }) {
  const { actions, routes } = nodeIndex;
  return (
    <SubjectSearchView
      placeHolder={PLACE_HOLDER}
      search={searchFor(page)}
      close={() => actions.do(() => routes.rootBack(), 'button_pressed:close')}
    />
  );
}

interface RowProps {
  /**
   * `saved` is optional because the query for recent items doesn't ask for it. Those rows
   * therefore have no mark, while suggestions carry true or false.
   */
  item: TaggedItem & { saved?: boolean };
  choose: (item: TaggedItem) => void;
}

const ItemRow = ({ item, choose }: RowProps) => (
  <CompactRow
    icon="attribute/item_stroke"
    name={item.name}
    detail={item.maker?.name ?? '메이커 미등록'}
    mark={item.saved ? 'action/save_filled' : undefined}
    type={item.type}
    onPress={() => choose(item)}
  />
);

export const SelectItemPage = definePage('SelectItemPage', makeSelectItemPage, SelectItemView);
