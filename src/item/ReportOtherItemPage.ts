/*
 * Configures the shared report page for items: the chosen kind and the text go to `reportItem`,
 * and the caller's `refreshItemPage` is handed on as `refresh`.
 */
import { reportPage } from '../subject/reportPage';
import { reportItem } from './itemFormQueries';

interface Props {
  itemEid: string;
  refreshItemPage: () => void;
}

/** Reports a problem that cannot be fixed by editing. */
export const ReportOtherItemPage = reportPage(
  {
    name: 'ReportOtherPage',
    title: '기타 신고',
    question: '어떤 내용을 신고하시나요?',
    kinds: [
      { type: 'duplicate_item', label: '중복 등록된 상품' },
      { type: 'maker_related', label: '제조사 관련' },
      { type: 'other', label: '기타' },
    ],
  },
  ({ itemEid, refreshItemPage }: Props) => ({
    eventParams: { item_eid: itemEid },
    // The `type` of the chosen kind is sent unchanged.
    send: (type, text) => reportItem(itemEid, type, text),
    refresh: refreshItemPage,
  }),
);
