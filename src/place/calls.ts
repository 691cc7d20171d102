/*
 * Calls a place, or lists its ways to book in an action sheet. The selected index leads back to a
 * booking method, and its type decides between a call, the web view and an external link.
 */
import { nodeIndex } from '../core/nodeIndex';
import type { EventParams } from '../core/actionsNode';
import { openLink } from '../platform/links';
import { os } from '../platform/os';
import { showActionSheetWithOptions } from '../ui/popups/actionSheet';
import { showMessageAlert } from '../ui/popups/messageAlert';
import { dialledAddress } from '../util/phoneNumber';
import type { PlaceRecord } from '../util/records';

/**
 * Resolves even if the link cannot be opened, so callers may drop the promise with `void`.
 */
async function openExternally(address: string, errorText: string): Promise<void> {
  try {
    await openLink(address);
  } catch {
    showMessageAlert('', errorText); // such as on a tablet without a phone app
  }
}

export async function callPlace(place: PlaceRecord): Promise<void> {
  const address = dialledAddress(place, nodeIndex.device.state.countryCallingCode, os);
  if (address === null) showMessageAlert('', '등록된 전화번호가 없습니다.');
  // iOS asks for confirmation, and rejects if the user cancels.
  else if (os === 'ios') await openLink(address).catch(() => {});
  else await openExternally(address, '전화를 걸 수 없습니다.');
}

/** Offers to call the place or to open its booking services. */
export function showBookings(place: PlaceRecord, eventParams: EventParams): void {
  const { actions, routes } = nodeIndex;
  // The call comes first, so the place's first booking method has index 1. The names shown and the
  // lookup below must use this same array.
  const methods = [{ type: 'phone', name: '전화걸기', sourceUrl: '' }, ...place.bookingMethods];
  actions.log('action_sheet_displayed:bookings', eventParams);
  showActionSheetWithOptions({ options: methods.map(({ name }) => name) }, index => {
    const method = methods[index];
    // An index outside the list selects nothing.
    if (!method) return;
    const { type, name, sourceUrl } = method;
    const isCall = type === 'phone';
    actions.log(`booking_option_selected:${type}`, {
      place_eid: place.eid,
      ...(!isCall && { url: sourceUrl }),
    });
    if (isCall) void callPlace(place);
    else if (type === 'naver_booking' && os === 'ios') {
      // Other booking types, and this one on other platforms, open outside the app.
      void routes.showWebView(sourceUrl, 'FloatFromBottom', { title: name });
    } else void openExternally(sourceUrl, '예약 페이지를 열 수 없습니다.');
  });
}
