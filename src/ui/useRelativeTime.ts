import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { formatDateRelative } from '../util/dateTexts';

/** How long ago a date was, as text. It is updated as time passes, even in a list that does not re-render. */
export const useRelativeTime = (date: Date) =>
  useNode(nodeIndex.device, () => formatDateRelative(date));
