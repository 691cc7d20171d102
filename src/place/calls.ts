import { nodeIndex } from '../core/nodeIndex';
import type { EventParams } from '../core/actionsNode';
import { openLink } from '../platform/links';
import { os } from '../platform/os';
import { showActionSheetWithOptions } from '../ui/popups/actionSheet';
import { showMessageAlert } from '../ui/popups/messageAlert';
import { dialledAddress } from '../util/phoneNumber';
import type { PlaceRecord } from '../util/records';

async function leave(address: string, failure: string): Promise<void> {
  try {
    await openLink(address);
  } catch {
    showMessageAlert('', failure); // a tablet has no phone
  }
}

export async function callPlace(place: PlaceRecord): Promise<void> {
  const address = dialledAddress(place, nodeIndex.device.state.countryCallingCode, os);
  if (address === null) showMessageAlert('', '등록된 전화번호가 없습니다.');
  // An iPhone asks first, and calls a "취소" a failure.
  else if (os === 'ios') await openLink(address).catch(() => {});
  else await leave(address, '전화를 걸 수 없습니다.');
}

/** Offers the phone and the services that take bookings for the place. */
export function showBookings(place: PlaceRecord, eventParams: EventParams): void {
  const { actions, routes } = nodeIndex;
  const methods = [{ type: 'phone', name: '전화걸기', sourceUrl: '' }, ...place.bookingMethods];
  actions.log('action_sheet_displayed:bookings', eventParams);
  showActionSheetWithOptions({ options: methods.map(({ name }) => name) }, index => {
    const method = methods[index];
    if (!method) return;
    const { type, name, sourceUrl } = method;
    const isCall = type === 'phone';
    actions.log(`booking_option_selected:${type}`, {
      place_eid: place.eid,
      ...(!isCall && { url: sourceUrl }),
    });
    if (isCall) void callPlace(place);
    else if (type === 'naver_booking' && os === 'ios') {
      void routes.showWebView(sourceUrl, 'FloatFromBottom', { title: name });
    } else void leave(sourceUrl, '예약 페이지를 열 수 없습니다.');
  });
}
