import type { IconName } from '../img/icons';
import type { BookingType, Corkage, ParkingType, PlaceIcon } from '../util/apiTypes';
import type { OperationInfo } from './operationInfo';

/** Something that holds for a place or not. A press on it switches between the two values. */
export interface Tile {
  icon: IconName;
  label: string;
  field: keyof OperationInfo;
  on: boolean | string;
  off: boolean | string;
  /** Cannot hold at the same time. */
  opposite?: 'noKids' | 'hasBabySeat';
}

type Icon = IconName extends infer Name
  ? Name extends `place/tip/${infer Tip}`
    ? Tip
    : never
  : never;

const tile = (icon: Icon, label: string, field: keyof OperationInfo): Tile => ({
  icon: `place/tip/${icon}`,
  label,
  field,
  on: true,
  off: false,
});
/** Says what the place does not do. */
const missing = (...args: Parameters<typeof tile>): Tile => ({
  ...tile(...args),
  on: false,
  off: true,
});
/** One of several answers to the same question, of which at most one holds. */
const answer = (
  on: BookingType | ParkingType | Corkage,
  ...args: Parameters<typeof tile>
): Tile => ({
  ...tile(...args),
  on,
  off: 'unknown',
});

const parcels = tile('package', '택배', 'package');
export const restaurantTiles = [
  tile('takeout', '포장', 'takeout'),
  tile('delivery', '배달', 'delivery'),
  missing('no_dinein', '매장식사불가', 'dinein'),
  parcels,
];
export const shopTiles = [parcels, missing('no_store', '매장영업안함', 'store')];

export const bookingTiles = [
  answer('bookable', 'bookable', '예약가능', 'bookingType'),
  answer('booking_only', 'booking_only', '예약제', 'bookingType'),
  answer('not_bookable', 'not_bookable', '예약불가', 'bookingType'),
];

/** Guests come there for a drink rather than for a meal. */
const drinkingIcons: ReadonlySet<PlaceIcon> = new Set(['pub', 'eastern_pub', 'bar']);

export const remarkTiles = (icon: PlaceIcon): Tile[] => [
  answer('yes', 'parking_yes', '주차가능', 'parkingType'),
  answer('paid', 'parking_paid', '유료주차', 'parkingType'),
  answer('adhoc', 'parking_adhoc', '간이주차', 'parkingType'),
  answer('valet', 'parking_valet', '발렛파킹', 'parkingType'),
  answer('no', 'parking_no', '주차불가', 'parkingType'),
  tile('has_room', '룸있음', 'hasRoom'),
  { ...tile('no_kids', '노키즈존', 'noKids'), opposite: 'hasBabySeat' },
  { ...tile('has_baby_seat', '유아의자', 'hasBabySeat'), opposite: 'noKids' },
  tile('has_single_seat', drinkingIcons.has(icon) ? '혼술' : '혼밥', 'hasSingleSeat'),
  tile('notebook_friendly', '노트북가능', 'notebookFriendly'),
  tile('vegan_menu', '비건메뉴', 'veganMenu'),
  tile('cash_only', '현금결제', 'cashOnly'),
  answer('free', 'corkage_free', '콜키지프리', 'corkage'),
  answer('charge', 'corkage_charge', '콜키지유료', 'corkage'),
  tile('pet_friendly', '반려견동반', 'petFriendly'),
  tile('barrier_free', '배리어프리', 'barrierFree'),
];

export const isOn = (info: OperationInfo, { field, on }: Tile) => info[field] === on;

/** What a press on the tile changes. */
export function press(info: OperationInfo, pressed: Tile): Partial<OperationInfo> {
  const { field, on, off, opposite } = pressed;
  if (isOn(info, pressed)) return { [field]: off };
  return { [field]: on, ...(opposite && info[opposite] && { [opposite]: false }) };
}
