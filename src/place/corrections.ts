import { nodeIndex } from '../core/nodeIndex';
import { showAlert } from '../platform/alert';
import type { Correction } from '../subject/corrections';
import type { PlacePageRecord } from '../util/records';

/** What people can correct about the place, or report. `refreshPlacePage` reloads its page afterwards. */
export function correctionsOf(place: PlacePageRecord, refreshPlacePage: () => void): Correction[] {
  const { routes } = nodeIndex;
  const { eid: placeEid, status, countryNid, menu } = place;
  const { icon, category, operationType, bookingType, remarks } = place;
  const about = { placeEid, refreshPlacePage };

  /** Opens only for a place in business, also while it is closed for a time. Others get the refusal. */
  function whileRunning(refusal: string, open: () => void) {
    const isRunning = status === 'open' || status === 'temporarily_closed';
    return isRunning ? open : () => showAlert('', refusal, undefined, { cancelable: true });
  }

  return [
    {
      label: '장소정보 수정',
      event: 'edit_place_info',
      open: () => routes.showCorrection('EditPlaceInfoPage', { ...about, countryNid }),
    },
    {
      label: '영업시간 변경',
      event: 'edit_business_hours',
      open: () => routes.showCorrection('EditBusinessHoursPage', about),
    },
    {
      label: '영업정보 추가',
      event: 'edit_operation_info',
      open() {
        const service = { icon, category, operationType, bookingType, remarks: { ...remarks } };
        routes.showCorrection('EditOperationInfoPage', { ...about, ...service });
      },
    },
    {
      label: '메뉴 수정',
      event: 'edit_menu',
      open: whileRunning('영업중인 가게만 메뉴를 수정할 수 있습니다', () =>
        routes.showCorrection('EditMenuPage', { ...about, menu }),
      ),
    },
    {
      label: '검색 키워드 추가',
      event: 'add_keyword',
      open: () => routes.showCorrection('EditPlaceKeywordsPage', { placeEid }),
    },
    {
      label: '폐점 신고',
      event: 'report_permanently_closed',
      open: whileRunning('영업중인 가게만 폐점 신고할 수 있습니다', () =>
        routes.showCorrection('ReportClosedPage', about),
      ),
    },
    {
      label: '기타 신고',
      event: 'report_other',
      open: () => routes.showCorrection('ReportOtherPage', about),
    },
  ];
}
