/*
 * Builds the row of actions for a place: pinning, booking or calling, and directions. Presses on
 * the buttons defined here run through one helper that attaches the same event parameters. The
 * actions that need the full place get no handler until it is available.
 */
import { nodeIndex } from '../core/nodeIndex';
import { ActionButton, ActionButtons } from '../subject/ActionButtons';
import { showMapApps } from '../ui/popups/mapApps';
import { callPlace, showBookings } from './calls';
import { toFullPlace } from './makePlacePage';
import type { KnownPlace, PlacePageNode } from './makePlacePage';

interface Props {
  page: PlacePageNode;
  place: KnownPlace;
}

/** The buttons to pin, review, book or call a place, and for directions. */
export function PlaceButtons({ page, place }: Props) {
  const eventParams = page.eventParamsOf(place.eid);
  const fullPlace = toFullPlace(place);
  // Returns a handler and runs nothing itself, so it can be called while rendering.
  const pressHandler = (event: string, action: () => void) => () =>
    nodeIndex.actions.do(action, event, eventParams);
  // Both booking types replace the call button with the one for booking and calling. Other values
  // keep the plain call button.
  const isBookable = place.bookingType === 'bookable' || place.bookingType === 'booking_only';
  // The booking button needs only the full place, while the call button also needs a phone number
  // and gets null without one. The promise of callPlace is dropped on purpose with void, as the
  // handler returns nothing.
  return (
    <ActionButtons
      page={page}
      eid={place.eid}
      isBookmarked={Boolean(place.userPin)}
      bookmark={{ label: '핀하기', icon: 'action/pin', event: 'button:pin' }}
      removeBookmark={{ label: '핀했어요', icon: 'action/pin_filled', event: 'button:unpin' }}
    >
      {isBookable ? (
        <ActionButton
          label="예약·전화"
          icon="action/call"
          onPress={
            fullPlace &&
            pressHandler('button:booking_call', () => showBookings(fullPlace, eventParams))
          }
        />
      ) : (
        <ActionButton
          label="전화걸기"
          icon="action/call"
          onPress={
            fullPlace?.phoneNumber
              ? pressHandler('button:call', () => void callPlace(fullPlace))
              : null
          }
        />
      )}
      <ActionButton
        label="길찾기"
        icon="action/direction"
        onPress={fullPlace && pressHandler('button:direction', () => showMapApps(fullPlace))}
      />
    </ActionButtons>
  );
}
