import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import type { PlaceRecord } from '../util/records';
import { openingStatusLabel } from './openingStatusLabel';

/** Whether one could eat there now. Draws again only when that has changed, as the time moves on. */
export const useOpeningStatus = (
  place: Pick<PlaceRecord, 'status' | 'businessHours' | 'timezoneOffset'>,
) => useNode(nodeIndex.device, ({ holidays }) => openingStatusLabel(place, holidays));
