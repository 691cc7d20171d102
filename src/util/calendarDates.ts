/** A day of the calendar; months count from 1. */
export type DateParts = { year: number; month: number; day: number };

const inOrder = ({ year, month, day }: DateParts) => (year * 100 + month) * 100 + day;

/**
 * The date that is meant by three wheels: 31 February is the last of February, and the limits hold
 * what lies outside them.
 */
export function nearestDate(date: DateParts, minimum: DateParts, maximum: DateParts): DateParts {
  const daysInMonth = new Date(date.year, date.month, 0).getDate();
  const existing = { ...date, day: Math.min(date.day, daysInMonth) };
  if (inOrder(existing) < inOrder(minimum)) return minimum;
  if (inOrder(existing) > inOrder(maximum)) return maximum;
  return existing;
}

export const isLater = (date: DateParts, other: DateParts) => inOrder(date) > inOrder(other);

/** A day that the month lacks is one of the next: half a year after 31 August is 3 March. */
export const monthsAfter = (date: DateParts, months: number) =>
  fromDate(toDate({ ...date, month: date.month + months }));

export function today(): DateParts {
  return fromDate(new Date());
}

export function fromDate(date: Date): DateParts {
  return { year: date.getFullYear(), month: date.getMonth() + 1, day: date.getDate() };
}

export function toDate({ year, month, day }: DateParts): Date {
  return new Date(year, month - 1, day);
}
