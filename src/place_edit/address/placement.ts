import type { Floor } from '../../util/addressTexts';
import type { AddressRecord, SpaceRecord } from '../../util/records';

/** In which building a place is, or at which address of its own. */
export interface Spot {
  /** Only one that was chosen in this form; the server knows the others. */
  address: AddressRecord | null;
  addressText: string;
  space: SpaceRecord | null;
  /** As the place names the building. */
  spaceName: string;
}

/** All that says where a place is. */
export interface Placement extends Spot, Floor {
  /** Unit number or detailed position. */
  number: string;
}
