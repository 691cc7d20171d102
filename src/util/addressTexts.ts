import type { FloorType } from './apiTypes';

const countriesWithSpaceNameLast = new Set(['korea', 'japan', 'china']);

/** An address with the name of its building, in the order that is usual in the country. */
export function formatAddressWithSpaceName(
  countryNid: string,
  addressText: string,
  spaceName: string,
): string {
  if (!spaceName) return addressText;
  return countriesWithSpaceNameLast.has(countryNid)
    ? `${addressText} ${spaceName}`
    : `${spaceName}, ${addressText}`;
}

export interface Floor {
  floorType: FloorType;
  /** Negative below ground. */
  floorNo: number;
  /** A floor as text, such as "옥상". */
  floorCustom: string;
}

/** "3층", "지하 2층" or the custom text; "" if the floor is unknown. */
export function floorText({ floorType, floorNo, floorCustom }: Floor): string {
  if (floorType === 'custom') return floorCustom;
  if (floorType === 'unknown' || floorNo === 0) return '';
  return floorNo < 0 ? `지하 ${-floorNo}층` : `${floorNo}층`;
}
