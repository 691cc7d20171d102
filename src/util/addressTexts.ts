import type { FloorType } from './apiTypes';

const spaceNameLast = new Set(['korea', 'japan', 'china']);

/** An address with its building, in the order that the country is used to. */
export function formatAddressWithSpaceName(
  countryNid: string,
  addressText: string,
  spaceName: string,
): string {
  if (!spaceName) return addressText;
  return spaceNameLast.has(countryNid)
    ? `${addressText} ${spaceName}`
    : `${spaceName}, ${addressText}`;
}

export interface Floor {
  floorType: FloorType;
  /** Negative below ground. */
  floorNo: number;
  /** In words, such as "옥상". */
  floorCustom: string;
}

/** "3층", "지하 2층" or the floor in words; "" where nobody has said. */
export function floorText({ floorType, floorNo, floorCustom }: Floor): string {
  if (floorType === 'custom') return floorCustom;
  if (floorType === 'unknown' || floorNo === 0) return '';
  return floorNo < 0 ? `지하 ${-floorNo}층` : `${floorNo}층`;
}
