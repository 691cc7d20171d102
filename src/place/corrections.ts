/*
 * Builds the list of corrections that a user can make to a place, each with a label, an event name
 * and a function that opens its page. Building the list opens nothing. The functions use the
 * record as it was when the list was built, so a changed place needs a new list.
 */
import { nodeIndex } from '../core/nodeIndex';
import { showAlert } from '../platform/alert';
import type { Correction } from '../subject/corrections';
import type { PlacePageRecord } from '../util/records';

/** Lists what can be edited or reported about a place. `refreshPlacePage` is called after a change. */
export function correctionsOf(place: PlacePageRecord, refreshPlacePage: () => void): Correction[] {
  const { routes } = nodeIndex;
  const { eid: placeEid, status, countryNid, menu } = place;
  const { icon, category, operationType, bookingType, remarks } = place;
  // Goes to the pages that can ask for a reload of the place. The keywords page gets `placeEid`
  // alone.
  const props = { placeEid, refreshPlacePage };

  /** Opens the page only if the place is in business, or temporarily closed. Otherwise shows `message`. */
  function ifInBusiness(message: string, open: () => void) {
    // Evaluated while the list is built, not on the press. `expired`, `permanently_closed` and
    // `to_open` lead to the alert.
    const isInBusiness = status === 'open' || status === 'temporarily_closed';
    return isInBusiness ? open : () => showAlert('', message, undefined, { cancelable: true });
  }

  return [
    {
      label: '장소정보 수정',
      event: 'edit_place_info',
      open: () => routes.showCorrection('EditPlaceInfoPage', { ...props, countryNid }),
    },
    {
      label: '영업시간 변경',
      event: 'edit_business_hours',
      open: () => routes.showCorrection('EditBusinessHoursPage', props),
    },
    {
      label: '영업정보 추가',
      event: 'edit_operation_info',
      open() {
        // `remarks` is copied one level deep, so assigning to a field of the copy leaves the
        // place's record unchanged.
        const service = { icon, category, operationType, bookingType, remarks: { ...remarks } };
        routes.showCorrection('EditOperationInfoPage', { ...props, ...service });
      },
    },
    {
      label: '메뉴 수정',
      event: 'edit_menu',
      open: ifInBusiness('영업중인 가게만 메뉴를 수정할 수 있습니다', () =>
        routes.showCorrection('EditMenuPage', { ...props, menu }),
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
      open: ifInBusiness('영업중인 가게만 폐점 신고할 수 있습니다', () =>
        routes.showCorrection('ReportClosedPage', props),
      ),
    },
    {
      label: '기타 신고',
      event: 'report_other',
      open: () => routes.showCorrection('ReportOtherPage', props),
    },
  ];
}
