/*
 * Sets up the shared report page with a fixed list of problems and no custom entry. The chosen
 * type and the text go to `reportPlace`, and the opener's refresh function is handed on.
 */
import { reportPage } from '../subject/reportPage';
import { reportPlace } from './placeFormQueries';

interface Props {
  placeEid: string;
  refreshPlacePage: () => void;
}

/** Reports a problem that cannot be fixed by editing. */
export const ReportOtherPage = reportPage(
  {
    name: 'ReportOtherPage',
    title: '기타 신고',
    question: '어떤 내용을 신고하시나요?',
    kinds: [
      { type: 'duplicate_place', label: '중복 등록된 장소' },
      { type: 'temporarily_closed', label: '휴업' },
      { type: 'reopen', label: '영업 재개' },
      { type: 'space_address', label: '빌딩/주소 관련' },
      { type: 'other', label: '기타' },
    ],
  },
  ({ placeEid, refreshPlacePage }: Props) => ({
    eventParams: { place_eid: placeEid },
    // The type strings above are part of the request, so renaming one changes what is sent.
    send: (type, text) => reportPlace(placeEid, type, text),
    refresh: refreshPlacePage,
  }),
);
