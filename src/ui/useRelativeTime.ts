import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { formatDateRelative } from '../util/dateTexts';

/** How long ago something was. It moves on with the clock, also in a list that stays as it is. */
export const useRelativeTime = (date: Date) =>
  useNode(nodeIndex.device, () => formatDateRelative(date));
