import type { IconName } from '../img/icons';
import type { BookingType, Corkage, ParkingType, PlaceIcon } from '../util/apiTypes';
import type { OperationInfo } from './operationInfo';

/** A toggle button that switches a field between two values. */
export interface Tile {
  icon: IconName;
  label: string;
  field: keyof OperationInfo;
  on: boolean | string;
  off: boolean | string;
  /** A field that cannot be true at the same time. */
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
/** A tile for something that the place does not offer. */
const negatedTile = (...args: Parameters<typeof tile>): Tile => ({
  ...tile(...args),
  on: false,
  off: true,
});
/** A tile for one of several values of a field. */
const valueTile = (
  on: BookingType | ParkingType | Corkage,
  ...args: Parameters<typeof tile>
): Tile => ({
  ...tile(...args),
  on,
  off: 'unknown',
});

const packageTile = tile('package', '택배', 'package');
export const restaurantTiles = [
  tile('takeout', '포장', 'takeout'),
  tile('delivery', '배달', 'delivery'),
  negatedTile('no_dinein', '매장식사불가', 'dinein'),
  packageTile,
];
export const shopTiles = [packageTile, negatedTile('no_store', '매장영업안함', 'store')];

export const bookingTiles = [
  valueTile('bookable', 'bookable', '예약가능', 'bookingType'),
  valueTile('booking_only', 'booking_only', '예약제', 'bookingType'),
  valueTile('not_bookable', 'not_bookable', '예약불가', 'bookingType'),
];

/** The icons of places where guests mostly drink. */
const drinkingIcons: ReadonlySet<PlaceIcon> = new Set(['pub', 'eastern_pub', 'bar']);

export const remarkTiles = (icon: PlaceIcon): Tile[] => [
  valueTile('yes', 'parking_yes', '주차가능', 'parkingType'),
  valueTile('paid', 'parking_paid', '유료주차', 'parkingType'),
  valueTile('adhoc', 'parking_adhoc', '간이주차', 'parkingType'),
  valueTile('valet', 'parking_valet', '발렛파킹', 'parkingType'),
  valueTile('no', 'parking_no', '주차불가', 'parkingType'),
  tile('has_room', '룸있음', 'hasRoom'),
  { ...tile('no_kids', '노키즈존', 'noKids'), opposite: 'hasBabySeat' },
  { ...tile('has_baby_seat', '유아의자', 'hasBabySeat'), opposite: 'noKids' },
  tile('has_single_seat', drinkingIcons.has(icon) ? '혼술' : '혼밥', 'hasSingleSeat'),
  tile('notebook_friendly', '노트북가능', 'notebookFriendly'),
  tile('vegan_menu', '비건메뉴', 'veganMenu'),
  tile('cash_only', '현금결제', 'cashOnly'),
  valueTile('free', 'corkage_free', '콜키지프리', 'corkage'),
  valueTile('charge', 'corkage_charge', '콜키지유료', 'corkage'),
  tile('pet_friendly', '반려견동반', 'petFriendly'),
  tile('barrier_free', '배리어프리', 'barrierFree'),
];

export const isOn = (info: OperationInfo, { field, on }: Tile) => info[field] === on;

/** Returns the changes after a press on the tile. */
export function toggleTile(info: OperationInfo, pressed: Tile): Partial<OperationInfo> {
  const { field, on, off, opposite } = pressed;
  if (isOn(info, pressed)) return { [field]: off };
  return { [field]: on, ...(opposite && info[opposite] && { [opposite]: false }) };
}
