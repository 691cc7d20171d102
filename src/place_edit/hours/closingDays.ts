import type { Weekday } from '../../util/apiTypes';
import type { BusinessHoursRecord, WeeklyHolidayRecord } from '../../util/records';
import { weekdays } from '../../util/businessHoursTexts';

type ClosingType = WeeklyHolidayRecord['type'];

export const closesWeekly = (type: ClosingType) => type === 'weekly' || type === 'weekly_monthly';
export const closesMonthly = (type: ClosingType) => type === 'monthly' || type === 'weekly_monthly';

/** The answers to choose from. Only "weekly" and "monthly" go together. */
export type ClosingAnswer = 'none' | 'weekly' | 'monthly' | 'irregular';

/** What holds after a press on one of the answers; one that was given is taken back. */
export function toggleClosing(type: ClosingType, answer: ClosingAnswer): ClosingType {
  if (answer === 'none' || answer === 'irregular') return type === answer ? 'unknown' : answer;
  const weekly = closesWeekly(type) !== (answer === 'weekly');
  const monthly = closesMonthly(type) !== (answer === 'monthly');
  if (weekly && monthly) return 'weekly_monthly';
  if (weekly) return 'weekly';
  return monthly ? 'monthly' : 'unknown';
}

/** Closed on these days of every week, whatever else holds. */
export const weeklyClosingDays = ({ type, weeklyClosingWeekdays }: WeeklyHolidayRecord) =>
  (closesWeekly(type) && weeklyClosingWeekdays) || [];

/** The days of the week on which the place opens, as far as anybody knows, but nobody has told when. */
export function daysWithoutHours(hours: BusinessHoursRecord): Weekday[] {
  const { weeklyHoliday, weeklyBusinessHours } = hours;
  const closed = weeklyClosingDays(weeklyHoliday);
  return weekdays.filter(
    day => !closed.includes(day) && !weeklyBusinessHours.some(({ daysOfWeek }) => daysOfWeek[day]),
  );
}
