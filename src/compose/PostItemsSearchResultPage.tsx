/*
 * Lists the items found for a query and hands the pressed one to the opener. The page node is the
 * object from makeItemResults, whose list starts loading on mount and feeds both the rows and the
 * bar above them. The opener also receives the query when a new item is to be added.
 */
import { useCallback } from 'react';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { ItemRow } from '../item/ItemRow';
import { ItemResultsBar, makeItemResults } from '../search/itemResults';
import { findItems } from './chooseQueries';
import { ResultPage } from './ResultPage';
import type { TaggedItem } from './review';

interface Props {
  query: string;
  /** The page that the item is chosen for. */
  opener: { choose: (item: TaggedItem) => void; add: (query: string) => void };
}

/**
 * Derived from what findItems resolves to, so the row's fields follow that function.
 */
type FoundItem = Awaited<ReturnType<typeof findItems>>[number];

function makeResultPage({ query }: Props) {
  const results = makeItemResults(query, findItems);
  // Adds the mount step to the results object itself and makes no copy, so ItemResultsBar and the
  // list work on the same node.
  return Object.assign(results, {
    componentDidMount() {
      nodeIndex.actions.log('page_loaded', { query });
      void results.list.fetch();
    },
  });
}

function ResultView({ page, query, opener }: Props & { page: ReturnType<typeof makeResultPage> }) {
  const count = useNode(page.list, ({ entries }) => entries.length);
  const row = useCallback(
    (item: FoundItem) => <FoundItemRow item={item} choose={opener.choose} />,
    [opener],
  );
  return (
    <ResultPage
      query={query}
      list={page.list}
      row={row}
      header={<ItemResultsBar results={page} count={count} />}
      nothing="등록된 상품이 없어요 T.T"
      missing={{ question: '찾는 상품이 없나요?', button: '신규 상품 등록' }}
      add={() => opener.add(query)}
    />
  );
}

function FoundItemRow({ item, choose }: { item: FoundItem; choose: Props['opener']['choose'] }) {
  const { eid, maker, keywords, ratingsCount } = item;
  // At most 8 keywords are shown, so with a maker in front a row has up to 9 tags.
  const words = keywords.slice(0, 8).map(({ name }) => name);
  return (
    <ItemRow
      item={item}
      tags={maker ? [maker.name, ...words] : words}
      count={`평가 ${ratingsCount}개`}
      onPress={() =>
        nodeIndex.actions.do(() => choose(item), 'search_item_row:item_pressed', { item_eid: eid })
      }
    />
  );
}

/** All search results for an item to tag in a review. */
export const PostItemsSearchResultPage = definePage(
  'PostItemsSearchResultPage',
  makeResultPage,
  ResultView,
);
