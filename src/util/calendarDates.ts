import type { CalendarDate } from './records';

const toNumber = ({ year, month, day }: CalendarDate) => (year * 100 + month) * 100 + day;

/**
 * Corrects a date from three separate wheels: 31 February becomes the last day of February, and a date
 * outside the limits becomes the nearest limit.
 */
export function nearestDate(
  date: CalendarDate,
  minimum: CalendarDate,
  maximum: CalendarDate,
): CalendarDate {
  const daysInMonth = new Date(date.year, date.month, 0).getDate();
  const existing = { ...date, day: Math.min(date.day, daysInMonth) };
  if (toNumber(existing) < toNumber(minimum)) return minimum;
  if (toNumber(existing) > toNumber(maximum)) return maximum;
  return existing;
}

export const isLater = (date: CalendarDate, other: CalendarDate) =>
  toNumber(date) > toNumber(other);

/** A day that does not exist overflows into the next month: six months after 31 August is 3 March. */
export const monthsAfter = (date: CalendarDate, months: number) =>
  fromDate(toDate({ ...date, month: date.month + months }));

export function today(): CalendarDate {
  return fromDate(new Date());
}

export function fromDate(date: Date): CalendarDate {
  return { year: date.getFullYear(), month: date.getMonth() + 1, day: date.getDate() };
}

/**
 * Noon on that day. From 1954 to 1961 Korea's clocks were half an hour behind. The iOS date picker knows
 * that, but the JavaScript engine does not, so midnight would fall on the previous day.
 */
export function toDate({ year, month, day }: CalendarDate): Date {
  return new Date(year, month - 1, day, 12);
}
