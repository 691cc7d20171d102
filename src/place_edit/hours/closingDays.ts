import type { Weekday } from '../../util/apiTypes';
import type { BusinessHoursRecord, WeeklyHolidayRecord } from '../../util/records';
import { weekdays } from '../../util/businessHoursTexts';

type ClosingType = WeeklyHolidayRecord['type'];

export const closesWeekly = (type: ClosingType) => type === 'weekly' || type === 'weekly_monthly';
export const closesMonthly = (type: ClosingType) => type === 'monthly' || type === 'weekly_monthly';

/** The options for regular closing days. Only "weekly" and "monthly" can be combined. */
export type ClosingOption = 'none' | 'weekly' | 'monthly' | 'irregular';

/** The closing type after an option was toggled. */
export function toggleClosing(type: ClosingType, option: ClosingOption): ClosingType {
  if (option === 'none' || option === 'irregular') return type === option ? 'unknown' : option;
  const weekly = closesWeekly(type) !== (option === 'weekly');
  const monthly = closesMonthly(type) !== (option === 'monthly');
  if (weekly && monthly) return 'weekly_monthly';
  if (weekly) return 'weekly';
  return monthly ? 'monthly' : 'unknown';
}

/** The weekdays on which a place is always closed. */
export const weeklyClosingDays = ({ type, weeklyClosingWeekdays }: WeeklyHolidayRecord) =>
  (closesWeekly(type) && weeklyClosingWeekdays) || [];

/** The weekdays without opening hours, except for known closing days. */
export function daysWithoutHours(hours: BusinessHoursRecord): Weekday[] {
  const { weeklyHoliday, weeklyBusinessHours } = hours;
  const closed = weeklyClosingDays(weeklyHoliday);
  return weekdays.filter(
    day => !closed.includes(day) && !weeklyBusinessHours.some(({ daysOfWeek }) => daysOfWeek[day]),
  );
}
