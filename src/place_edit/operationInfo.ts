import type { BookingType, RemarksInput } from '../util/apiTypes';
import type { RemarksRecord } from '../util/records';

/** The ways of serving, in the order in which the server keeps them. */
const ways = ['dinein', 'takeout', 'delivery', 'store', 'package'] as const;

/** How a place serves, as its record tells it. */
export interface Service {
  /** Ways of serving, joined by commas. */
  operationType: string;
  bookingType: BookingType | null;
  /** Empty while nobody has said anything. */
  remarks: Partial<RemarksRecord>;
}

/** The same with each answer by itself. Null is one that nobody has given. */
export interface OperationInfo extends Record<(typeof ways)[number], boolean>, RemarksRecord {
  bookingType: BookingType | null;
}

export const noRemarks: RemarksRecord = {
  parkingType: null,
  corkage: null,
  hasRoom: null,
  noKids: null,
  hasBabySeat: null,
  hasSingleSeat: null,
  notebookFriendly: null,
  veganMenu: null,
  cashOnly: null,
  petFriendly: null,
  barrierFree: null,
  other: null,
};

export function operationInfo({ operationType, bookingType, remarks }: Service): OperationInfo {
  const given = operationType.split(',');
  return {
    dinein: given.includes('dinein'),
    takeout: given.includes('takeout'),
    delivery: given.includes('delivery'),
    store: given.includes('store'),
    package: given.includes('package'),
    bookingType,
    ...noRemarks,
    ...remarks,
  };
}

export const operationTypeOf = (info: OperationInfo) => ways.filter(way => info[way]).join(',');

/** As the server takes it. */
export function operationInfoInput(
  info: OperationInfo,
): [operationType: string, bookingType: BookingType | null, remarks: RemarksInput] {
  const remarks = {
    parking_type: info.parkingType,
    has_room: info.hasRoom,
    no_kids: info.noKids,
    has_baby_seat: info.hasBabySeat,
    has_single_seat: info.hasSingleSeat,
    notebook_friendly: info.notebookFriendly,
    vegan_menu: info.veganMenu,
    cash_only: info.cashOnly,
    corkage: info.corkage,
    pet_friendly: info.petFriendly,
    barrier_free: info.barrierFree,
    other: info.other,
  };
  return [operationTypeOf(info), info.bookingType, remarks];
}
