/*
 * Sets up the shared report page with the ways a closure can be confirmed, including a custom
 * entry, and the request that sends the answer. The opener's refresh function is handed on
 * unchanged.
 */
import { reportPage } from '../subject/reportPage';
import { reportClosed } from './placeFormQueries';

interface Props {
  placeEid: string;
  refreshPlacePage: () => void;
}

/** Reports that a place has permanently closed. */
export const ReportClosedPage = reportPage(
  {
    name: 'ReportClosedPage',
    title: '폐점 신고',
    question: '폐점을 어떻게 확인하셨나요?',
    kinds: [
      { type: 'visited', label: '직접 방문함' },
      { type: 'internet', label: '인터넷/SNS 확인' },
      { type: 'owner', label: '식당 관계자임' },
    ],
    customKind: { type: 'etc', label: '기타 입력' },
  },
  ({ placeEid, refreshPlacePage }: Props) => ({
    eventParams: { place_eid: placeEid },
    // The `type` values above are what the request works with; the labels are only for display.
    send: (checkMethod, etcText) => reportClosed(placeEid, checkMethod, etcText),
    refresh: refreshPlacePage,
  }),
);
