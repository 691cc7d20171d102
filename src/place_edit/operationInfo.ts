import type { BookingType, RemarksInput } from '../util/apiTypes';
import type { RemarksRecord } from '../util/records';

/** In the order in which the server stores them. */
const services = ['dinein', 'takeout', 'delivery', 'store', 'package'] as const;

/** The services of a place, as stored in its record. */
export interface Service {
  /** Service types, separated by commas. */
  operationType: string;
  bookingType: BookingType | null;
  /** Empty if nothing is known. */
  remarks: Partial<RemarksRecord>;
}

/** The services of a place as separate fields. Null if unknown. */
export interface OperationInfo extends Record<(typeof services)[number], boolean>, RemarksRecord {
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
  const offered = operationType.split(',');
  return {
    dinein: offered.includes('dinein'),
    takeout: offered.includes('takeout'),
    delivery: offered.includes('delivery'),
    store: offered.includes('store'),
    package: offered.includes('package'),
    bookingType,
    ...noRemarks,
    ...remarks,
  };
}

export const operationTypeOf = (info: OperationInfo) =>
  services.filter(service => info[service]).join(',');

/** Converts the services to what the server expects. */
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
