import type { TimeSpan } from '../../util/records';

/** The start or end of a time span. */
export type Edge = 'starting' | 'ending';

const HALF_HOUR = 30;

/**
 * Changes the start or end of a span without changing the other. Keeps at least half an hour between them.
 */
export function moveEdge(span: TimeSpan, edge: Edge, hour: number, minute: number): TimeSpan {
  const chosen = hour * 60 + minute;
  const start = span.startingHour * 60 + span.startingMinute;
  const end = span.endingHour * 60 + span.endingMinute;
  const time =
    edge === 'starting'
      ? Math.max(0, Math.min(chosen, end - HALF_HOUR))
      : Math.max(chosen, start + HALF_HOUR);
  return { ...span, [`${edge}Hour`]: Math.floor(time / 60), [`${edge}Minute`]: time % 60 };
}
