import { keywordPages } from '../subject/keywordPages';
import type { KeywordRecord } from '../util/records';
import { loadItemKeywords } from './itemFormQueries';

interface Props {
  itemEid: string;
  /** Fails when the server did not take the changes. */
  updateItemKeywords: (added: KeywordRecord[], removed: KeywordRecord[]) => Promise<unknown>;
}

/** Changes by which words a search finds an item. */
export const EditItemKeywordsPage = keywordPages(
  {
    noun: '태그',
    placeholder: '태그를 입력하세요.',
    names: ['EditItemKeywordsPage', 'EditItemKeywordsAddPage'],
    addEvent: 'edit_item_keywords_page:add_keyword_button_pressed',
  },
  ({ itemEid, updateItemKeywords }: Props) => ({
    keys: { item_eid: itemEid },
    async load() {
      const keywords = await loadItemKeywords(itemEid);
      return {
        confirmed: keywords.filter(({ positive }) => positive),
        ofUsers: keywords.filter(({ positive }) => !positive),
      };
    },
    update: updateItemKeywords,
  }),
);
