import { operationInfo } from '../place_edit/operationInfo';
import { bookingTiles, isOn, remarkTiles } from '../place_edit/operationTiles';
import { openAllDay } from '../util/openingStatus';
import type { PlaceRecord } from '../util/records';

type OperatedPlace = Pick<
  PlaceRecord,
  'category' | 'icon' | 'operationType' | 'bookingType' | 'remarks' | 'businessHours'
>;

/** Summarizes the services of a place, such as "포장, 예약가능, 주차불가". Empty if they are unknown. */
export function operationText(place: OperatedPlace): string {
  const { category, icon, operationType, bookingType, remarks, businessHours } = place;
  if (operationType === '' || !bookingType || !remarks) return '';
  const info = operationInfo({ operationType, bookingType, remarks });
  const isRestaurant = category === 'restaurant';

  const toGo = [info.takeout && '포장', info.delivery && '배달'];
  const others = [
    info.package && '택배',
    isRestaurant && !info.dinein && '매장식사불가',
    !isRestaurant && !info.store && '매장영업안함',
    ...[...bookingTiles, ...remarkTiles(icon)].map(tile => isOn(info, tile) && tile.label),
    openAllDay(businessHours.weeklyBusinessHours) && '24시간',
  ];
  // Takeout and delivery alone are only worth showing for restaurants: shops offer them anyway.
  const isRelevant = isRestaurant || others.some(Boolean);
  return isRelevant ? [...toGo, ...others].filter(Boolean).join(', ') : '';
}
