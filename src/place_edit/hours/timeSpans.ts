import type { TimeSpan } from '../../util/records';

/** Which end of a time span is meant. */
export type Edge = 'starting' | 'ending';

const HALF_HOUR = 30;

/**
 * Moves one end of the span. The other one stays: a start that comes too late goes half an hour before the
 * end, and an end that comes too early half an hour after the start.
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
