import { openAllDay } from '../util/openingStatus';
import type { PlaceIcon } from '../util/questions';
import type { PlaceRecord } from '../util/records';

type OperatedPlace = Pick<
  PlaceRecord,
  'category' | 'icon' | 'operationType' | 'bookingType' | 'remarks' | 'businessHours'
>;

const bookings = {
  unknown: '',
  not_bookable: '예약불가',
  bookable: '예약가능',
  booking_only: '예약제',
};
const parkings = {
  unknown: '',
  yes: '주차가능',
  paid: '유료주차',
  adhoc: '간이주차',
  valet: '발렛파킹',
  no: '주차불가',
};
const corkages = { unknown: '', free: '콜키지프리', charge: '콜키지유료' };

/** Guests come there for a drink rather than for a meal. */
export const drinkingIcons: ReadonlySet<PlaceIcon> = new Set(['pub', 'eastern_pub', 'bar']);

/** How a place serves and what it offers: "포장, 예약가능, 주차불가". Empty while hardly anything is known. */
export function operationText(place: OperatedPlace): string {
  const { category, icon, operationType, bookingType, remarks, businessHours } = place;
  if (operationType === '' || !bookingType || !remarks) return '';
  const ways = operationType.split(',');
  const isRestaurant = category === 'restaurant';

  const toGo = [ways.includes('takeout') && '포장', ways.includes('delivery') && '배달'];
  const others = [
    ways.includes('package') && '택배',
    isRestaurant && !ways.includes('dinein') && '매장식사불가',
    !isRestaurant && !ways.includes('store') && '매장영업안함',
    bookings[bookingType],
    parkings[remarks.parkingType ?? 'unknown'],
    remarks.hasRoom && '룸있음',
    remarks.noKids && '노키즈존',
    remarks.hasBabySeat && '유아의자',
    remarks.hasSingleSeat && (drinkingIcons.has(icon) ? '혼술' : '혼밥'),
    remarks.notebookFriendly && '노트북가능',
    remarks.veganMenu && '비건메뉴',
    remarks.cashOnly && '현금결제',
    corkages[remarks.corkage ?? 'unknown'],
    remarks.petFriendly && '반려견동반',
    remarks.barrierFree && '배리어프리',
    openAllDay(businessHours.weeklyBusinessHours) && '24시간',
  ];
  // Shops hand things over anyway: that alone is not worth a line.
  const isWorthALine = isRestaurant || others.some(Boolean);
  return isWorthALine ? [...toGo, ...others].filter(Boolean).join(', ') : '';
}
