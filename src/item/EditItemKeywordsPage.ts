/*
 * Configures the shared keyword pages for items: loading splits the item's keywords into two lists
 * by their `positive` flag, and saving sends the added and removed names for the same item eid.
 */
import { nodeIndex } from '../core/nodeIndex';
import { keywordPages } from '../subject/keywordPages';
import { loadItemKeywords } from './itemFormQueries';

interface Props {
  itemEid: string;
}

export const EditItemKeywordsPage = keywordPages(
  {
    noun: '태그',
    placeholder: '태그를 입력하세요.',
    names: { editor: 'EditItemKeywordsPage', adding: 'EditItemKeywordsAddPage' },
    addEvent: 'edit_item_keywords_page:add_keyword_button_pressed',
  },
  ({ itemEid }: Props) => ({
    eventParams: { item_eid: itemEid },
    async load() {
      const keywords = await loadItemKeywords(itemEid);
      // Filters and maps in one pass, keeping the server's order: with `a` positive and `b` not,
      // `names(true)` is ['a'] and `names(false)` is ['b'].
      const names = (isPositive: boolean) =>
        keywords.flatMap(({ name, positive }) => (positive === isPositive ? [name] : []));
      return { confirmed: names(true), userKeywords: names(false) };
    },
    update: (added, removed) => nodeIndex.items.updateItemKeywords(itemEid, added, removed),
  }),
);
