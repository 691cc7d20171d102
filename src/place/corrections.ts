import { nodeIndex } from '../core/nodeIndex';
import { showAlert } from '../platform/alert';
import type { Correction } from '../subject/corrections';
import type { PlacePageRecord } from '../util/records';

interface PlaceCorrection extends Omit<Correction, 'open'> {
  /** `refresh` reloads the page of the place. */
  open(place: PlacePageRecord, refresh: () => void): void;
  /** Why it is not for a place that has closed for good. */
  refusal?: string;
}

const about = ({ eid }: PlacePageRecord, refreshPlacePage: () => void) => ({
  placeEid: eid,
  refreshPlacePage,
});

const corrections: PlaceCorrection[] = [
  {
    label: '장소정보 수정',
    event: 'edit_place_info',
    open(place, refresh) {
      const props = { ...about(place, refresh), countryNid: place.countryNid };
      nodeIndex.routes.showCorrection('EditPlaceInfoPage', props);
    },
  },
  {
    label: '영업시간 변경',
    event: 'edit_business_hours',
    open(place, refresh) {
      nodeIndex.routes.showCorrection('EditBusinessHoursPage', about(place, refresh));
    },
  },
  {
    label: '영업정보 추가',
    event: 'edit_operation_info',
    open(place, refresh) {
      const { icon, category, operationType, bookingType, remarks } = place;
      const service = { icon, category, operationType, bookingType, remarks: { ...remarks } };
      const props = { ...about(place, refresh), ...service };
      nodeIndex.routes.showCorrection('EditOperationInfoPage', props);
    },
  },
  {
    label: '메뉴 수정',
    event: 'edit_menu',
    open(place, refresh) {
      const props = { ...about(place, refresh), menu: place.menu };
      nodeIndex.routes.showCorrection('EditMenuPage', props);
    },
    refusal: '영업중인 가게만 메뉴를 수정할 수 있습니다',
  },
  {
    label: '검색 키워드 추가',
    event: 'add_keyword',
    open({ eid }) {
      nodeIndex.routes.showCorrection('EditPlaceKeywordsPage', { placeEid: eid });
    },
  },
  {
    label: '폐점 신고',
    event: 'report_permanently_closed',
    open(place, refresh) {
      nodeIndex.routes.showCorrection('ReportClosedPage', about(place, refresh));
    },
    refusal: '영업중인 가게만 폐점 신고할 수 있습니다',
  },
  {
    label: '기타 신고',
    event: 'report_other',
    open(place, refresh) {
      nodeIndex.routes.showCorrection('ReportOtherPage', about(place, refresh));
    },
  },
];

/** What people can correct about the place, or report. */
export function correctionsOf(place: PlacePageRecord, refresh: () => void): Correction[] {
  const isRunning = place.status === 'open' || place.status === 'temporarily_closed';
  return corrections.map(({ label, event, open, refusal }) => ({
    label,
    event,
    open() {
      if (refusal === undefined || isRunning) open(place, refresh);
      else showAlert('', refusal, undefined, { cancelable: true });
    },
  }));
}
