import { nodeIndex } from '../core/nodeIndex';
import { showAlert } from '../platform/alert';
import type { Correction } from '../subject/corrections';
import type { KeywordRecord, PlacePageRecord } from '../util/records';

interface Page {
  refresh(): void;
  updatePlaceKeywords(added: KeywordRecord[], removed: KeywordRecord[]): void;
}

interface PlaceCorrection extends Omit<Correction, 'open'> {
  open(place: PlacePageRecord, page: Page): void;
  /** Why it is not for a place that has closed for good. */
  refusal?: string;
}

const about = ({ eid }: PlacePageRecord, { refresh }: Page) => ({
  placeEid: eid,
  refreshPlacePage: refresh,
});

const corrections: PlaceCorrection[] = [
  {
    label: '장소정보 수정',
    event: 'edit_place_info',
    open(place, page) {
      const props = { ...about(place, page), countryNid: place.countryNid };
      nodeIndex.routes.showCorrection('EditPlaceInfoPage', props);
    },
  },
  {
    label: '영업시간 변경',
    event: 'edit_business_hours',
    open(place, page) {
      nodeIndex.routes.showCorrection('EditBusinessHoursPage', about(place, page));
    },
  },
  {
    label: '영업정보 추가',
    event: 'edit_operation_info',
    open(place, page) {
      const { icon, category, operationType, bookingType, remarks } = place;
      const service = { icon, category, operationType, bookingType, remarks: { ...remarks } };
      const props = { ...about(place, page), ...service };
      nodeIndex.routes.showCorrection('EditOperationInfoPage', props);
    },
  },
  {
    label: '메뉴 수정',
    event: 'edit_menu',
    open(place, page) {
      const props = { ...about(place, page), menu: place.menu };
      nodeIndex.routes.showCorrection('EditMenuPage', props);
    },
    refusal: '영업중인 가게만 메뉴를 수정할 수 있습니다',
  },
  {
    label: '검색 키워드 추가',
    event: 'add_keyword',
    open({ eid }, { updatePlaceKeywords }) {
      const props = { placeEid: eid, updatePlaceKeywords };
      nodeIndex.routes.showCorrection('EditPlaceKeywordsPage', props);
    },
  },
  {
    label: '폐점 신고',
    event: 'report_permanently_closed',
    open(place, page) {
      nodeIndex.routes.showCorrection('ReportClosedPage', about(place, page));
    },
    refusal: '영업중인 가게만 폐점 신고할 수 있습니다',
  },
  {
    label: '기타 신고',
    event: 'report_other',
    open(place, page) {
      nodeIndex.routes.showCorrection('ReportOtherPage', about(place, page));
    },
  },
];

/** What people can correct about the place, or report. */
export function correctionsOf(place: PlacePageRecord, page: Page): Correction[] {
  const isRunning = place.status === 'open' || place.status === 'temporarily_closed';
  return corrections.map(({ label, event, open, refusal }) => ({
    label,
    event,
    open() {
      if (refusal === undefined || isRunning) open(place, page);
      else showAlert('', refusal, undefined, { cancelable: true });
    },
  }));
}
