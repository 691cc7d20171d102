import type { Floor } from '../../util/addressTexts';
import type { AddressRecord, SpaceRecord } from '../../util/records';

/** The building of a place or, without one, its address. */
export interface Spot {
  /** Only set if it was chosen in this form. The server already knows the current one. */
  address: AddressRecord | null;
  addressText: string;
  space: SpaceRecord | null;
  /** The building's name for this place. */
  spaceName: string;
}

/** The complete location of a place. */
export interface Placement extends Spot, Floor {
  /** Unit number or detailed position. */
  number: string;
}
