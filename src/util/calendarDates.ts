import type { CalendarDate } from './records';

const inOrder = ({ year, month, day }: CalendarDate) => (year * 100 + month) * 100 + day;

/**
 * The date that is meant by three wheels: 31 February is the last of February, and the limits hold
 * what lies outside them.
 */
export function nearestDate(
  date: CalendarDate,
  minimum: CalendarDate,
  maximum: CalendarDate,
): CalendarDate {
  const daysInMonth = new Date(date.year, date.month, 0).getDate();
  const existing = { ...date, day: Math.min(date.day, daysInMonth) };
  if (inOrder(existing) < inOrder(minimum)) return minimum;
  if (inOrder(existing) > inOrder(maximum)) return maximum;
  return existing;
}

export const isLater = (date: CalendarDate, other: CalendarDate) => inOrder(date) > inOrder(other);

/** A day that the month lacks is one of the next: half a year after 31 August is 3 March. */
export const monthsAfter = (date: CalendarDate, months: number) =>
  fromDate(toDate({ ...date, month: date.month + months }));

export function today(): CalendarDate {
  return fromDate(new Date());
}

export function fromDate(date: Date): CalendarDate {
  return { year: date.getFullYear(), month: date.getMonth() + 1, day: date.getDate() };
}

/**
 * Noon of that day. Korea's clocks went half an hour later from 1954 to 1961: an iPhone's wheels know that, its
 * script does not, and midnight would be the day before.
 */
export function toDate({ year, month, day }: CalendarDate): Date {
  return new Date(year, month - 1, day, 12);
}
