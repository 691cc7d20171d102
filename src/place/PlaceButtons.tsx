import { nodeIndex } from '../core/nodeIndex';
import { ActionButton, ActionButtons } from '../subject/ActionButtons';
import { showMapApps } from '../ui/popups/mapApps';
import { callPlace, showBookings } from './calls';
import { wholePlace } from './makePlacePage';
import type { KnownPlace, PlacePageNode } from './makePlacePage';

interface Props {
  page: PlacePageNode;
  place: KnownPlace;
}

/** Pin it, write about it, call it, go there. */
export function PlaceButtons({ page, place }: Props) {
  const eventParams = page.eventParamsOf(place.eid);
  const whole = wholePlace(place);
  const press = (event: string, action: () => void) => () =>
    nodeIndex.actions.do(action, event, eventParams);
  const isBookable = place.bookingType === 'bookable' || place.bookingType === 'booking_only';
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
          onPress={whole && press('button:booking_call', () => showBookings(whole, eventParams))}
        />
      ) : (
        <ActionButton
          label="전화걸기"
          icon="action/call"
          onPress={whole?.phoneNumber ? press('button:call', () => void callPlace(whole)) : null}
        />
      )}
      <ActionButton
        label="길찾기"
        icon="action/direction"
        onPress={whole && press('button:direction', () => showMapApps(whole))}
      />
    </ActionButtons>
  );
}
