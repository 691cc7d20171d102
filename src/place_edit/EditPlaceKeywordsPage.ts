/*
 * Sets up the shared keyword editor for one place: its texts and event names, how the keywords are
 * loaded and how changes are sent.
 */
import { nodeIndex } from '../core/nodeIndex';
import { keywordPages } from '../subject/keywordPages';
import type { KeywordRecord } from '../util/records';
import { loadPlaceKeywords } from './placeFormQueries';

interface Props {
  placeEid: string;
}

/**
 * The editor is given plain names, so the other fields of a record are dropped here.
 */
const names = (keywords: KeywordRecord[]) => keywords.map(({ name }) => name);

export const EditPlaceKeywordsPage = keywordPages(
  {
    noun: '키워드',
    placeholder: '키워드를 입력하세요(여러개 입력시 띄어쓰기)',
    returnKeyAdds: true,
    names: { editor: 'EditPlaceKeywordsPage', adding: 'EditPlaceKeywordsAddPage' },
    addEvent: 'edit_place_keywords_page:add_keyword_button_pressed',
  },
  ({ placeEid }: Props) => ({
    eventParams: { place_eid: placeEid },
    async load() {
      // Positive keywords fill the `confirmed` list and automatic ones the `userKeywords` list;
      // swapping them would still type-check.
      const { positiveKeywords, automaticKeywords } = await loadPlaceKeywords(placeEid);
      return { confirmed: names(positiveKeywords), userKeywords: names(automaticKeywords) };
    },
    update: (added, removed) => nodeIndex.places.updatePlaceKeywords(placeEid, added, removed),
  }),
);
