/*
 * Translates an hours record from the app's camelCase fields into the snake_case input for the
 * server. One helper converts a time span and another a pair of opening and break times, so weekly
 * entries and public holiday hours get the same shape.
 */
import type { BusinessHoursInput } from '../../util/apiTypes';
import type { BusinessHoursRecord, HoursOfDay, TimeSpan } from '../../util/records';

const timeRange = (span: TimeSpan) => ({
  starting_hour: span.startingHour,
  starting_minute: span.startingMinute,
  ending_hour: span.endingHour,
  ending_minute: span.endingMinute,
});

/**
 * A null break stays null instead of becoming a range, so a place without a break sends
 * `break_time: null`.
 */
const hoursOfDay = ({ openTime, breakTime }: HoursOfDay) => ({
  open_time: timeRange(openTime),
  break_time: breakTime && timeRange(breakTime),
});

/**
 * Converts the hours to what the server expects. It replaces all of them, so unchanged values are included.
 */
export function businessHoursInput(hours: BusinessHoursRecord): BusinessHoursInput {
  // An empty list of weekly hours is sent as an empty list, while a null vacation or null holiday
  // hours are passed on as null.
  const { weeklyHoliday, weeklyBusinessHours, holidayBusinessHour, vacation } = hours;
  return {
    weekly_holiday: {
      type: weeklyHoliday.type,
      weekly_closing_weekdays: weeklyHoliday.weeklyClosingWeekdays,
      monthly_closing_weeks: weeklyHoliday.monthlyClosingWeeks,
      monthly_closing_weekdays: weeklyHoliday.monthlyClosingWeekdays,
      other: weeklyHoliday.other,
    },
    regular_holiday: hours.regularHoliday,
    traditional_holiday: hours.traditionalHoliday,
    vacation: vacation && {
      starting_date: vacation.startingDate,
      ending_date: vacation.endingDate,
    },
    weekly_business_hours: weeklyBusinessHours.map(entry => ({
      days_of_week: entry.daysOfWeek,
      ...hoursOfDay(entry),
    })),
    holiday_business_hour: holidayBusinessHour && hoursOfDay(holidayBusinessHour),
  };
}
