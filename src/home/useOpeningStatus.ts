import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import type { PlaceRecord } from '../util/records';
import { openingStatusLabel } from './openingStatusLabel';

/** The label for a place's current opening status. Re-renders only when it changes, also over time. */
export const useOpeningStatus = (
  place: Pick<PlaceRecord, 'status' | 'businessHours' | 'timezoneOffset'>,
) => useNode(nodeIndex.device, ({ holidays }) => openingStatusLabel(place, holidays));
