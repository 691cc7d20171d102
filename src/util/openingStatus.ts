import type { PlaceStatus } from './apiTypes';
import { DateTimezone } from './DateTimezone';
import type {
  BusinessHourEntry,
  BusinessHoursRecord,
  CalendarDate,
  HolidayRecord,
  VacationRecord,
  WeeklyHolidayRecord,
} from './records';

/** Public holidays by date, "2024-09-17". They apply to places in every country. */
export type Holidays = Readonly<Record<string, HolidayRecord>>;

/** Why a day differs from the normal weekday. A vacation overrides a public holiday. */
export type DayHoliday = HolidayRecord | { type: 'vacation' } | null;

/** Empty if this version of the app does not know the setting. */
export type DayStatus =
  | 'permanently_closed'
  | 'temporarily_closed'
  | 'to_open'
  | 'open'
  | 'closed'
  | 'irregular'
  | 'unknown'
  | '';

export type TimeStatus = 'open' | 'on_break' | 'not_yet_open' | 'closed' | 'unknown';

interface OperationStatusRecord {
  dayStatus: DayStatus;
  /** "unknown" unless `dayStatus` is "open". */
  timeStatus: TimeStatus;
  /** The minutes until closing, until the end of the break or until opening; 0 in all other cases. */
  minutes: number;
}

export const noBusinessHours: BusinessHoursRecord = {
  weeklyHoliday: {
    type: 'unknown',
    weeklyClosingWeekdays: null,
    monthlyClosingWeeks: null,
    monthlyClosingWeekdays: null,
    other: null,
  },
  regularHoliday: 'unknown',
  traditionalHoliday: 'unknown',
  weeklyBusinessHours: [],
  holidayBusinessHour: null,
  vacation: null,
};

/** Whether a place is open now. Called at every render of a row. */
export function placeOperationStatus(
  status: PlaceStatus,
  businessHours: BusinessHoursRecord | null | undefined,
  timezoneOffset: number,
  holidays: Holidays | null,
): OperationStatusRecord {
  const now = DateTimezone.now(timezoneOffset);
  const hours = businessHours ?? noBusinessHours;
  const date = dateForOperationStatus(now, status, hours, holidays);
  const holiday = getTodayHoliday(date, hours.vacation, holidays);
  const dayStatus = placeOperationDayStatus(date, status, hours, holiday, holidays);
  if (dayStatus !== 'open') return { dayStatus, timeStatus: 'unknown', minutes: 0 };

  const time = placeOperationTimeStatus(
    now,
    date,
    hours.weeklyBusinessHours,
    hours.holidayBusinessHour,
    holiday,
  );
  return { dayStatus, timeStatus: time.status, minutes: time.minutes };
}

/**
 * The start of the current business day: yesterday, if a bar opened in the evening and has not closed yet.
 */
export function dateForOperationStatus(
  now: DateTimezone,
  status: PlaceStatus,
  businessHours: BusinessHoursRecord,
  holidays: Holidays | null,
): DateTimezone {
  const today = new DateTimezone(
    now.getFullYear(),
    now.getMonth(),
    now.getDate(),
    0,
    0,
    0,
    now._timezoneOffset,
  );
  const yesterday = today.oneDayBefore();
  const { vacation, weeklyBusinessHours, holidayBusinessHour } = businessHours;
  const holiday = getTodayHoliday(yesterday, vacation, holidays);
  const stillOpen =
    placeOperationDayStatus(yesterday, status, businessHours, holiday, holidays) === 'open' &&
    placeOperationTimeStatus(now, yesterday, weeklyBusinessHours, holidayBusinessHour, holiday)
      .status === 'open';
  return stillOpen ? yesterday : today;
}

export function getTodayHoliday(
  date: DateTimezone,
  vacation: VacationRecord | null,
  holidays: Holidays | null,
): DayHoliday {
  if (vacation) {
    const { start, end } = vacationSpan(vacation, date._timezoneOffset);
    if (start <= date && date < end) return { type: 'vacation' };
  }
  return holidays?.[date.toDateString()] ?? null;
}

/** From the start of the first day to midnight at the end of the last one. */
export function vacationSpan({ startingDate, endingDate }: VacationRecord, offset: number) {
  const at = ({ year, month, day }: CalendarDate, hour: number) =>
    new DateTimezone(year, month - 1, day, hour, 0, 0, offset);
  return { start: at(startingDate, 0), end: at(endingDate, 24) };
}

/** Whether a vacation has ended, in the place's timezone. */
export const isVacationOver = (vacation: VacationRecord, offset: number) =>
  DateTimezone.now(offset) >= vacationSpan(vacation, offset).end;

/** Whether a place opens on a day at all. */
export function placeOperationDayStatus(
  date: DateTimezone,
  status: PlaceStatus,
  businessHours: BusinessHoursRecord,
  holiday: DayHoliday,
  holidays: Holidays | null,
): DayStatus {
  if (status === 'expired') return 'permanently_closed';
  if (status === 'permanently_closed' || status === 'temporarily_closed' || status === 'to_open') {
    return status;
  }

  switch (holiday?.type) {
    case 'vacation':
      return 'closed';
    case 'traditional':
      return traditionalHolidayStatus(date, businessHours, holiday, holidays);
    case 'regular': {
      const { regularHoliday } = businessHours;
      return regularHoliday === 'open' || regularHoliday === 'closed' ? regularHoliday : 'unknown';
    }
    case undefined:
      return weekdayStatus(date, businessHours.weeklyHoliday);
    default:
      return '';
  }
}

function traditionalHolidayStatus(
  date: DateTimezone,
  { traditionalHoliday, regularHoliday, weeklyHoliday }: BusinessHoursRecord,
  { primary }: HolidayRecord,
  holidays: Holidays | null,
): DayStatus {
  const isMainDay = (day: DateTimezone) => holidays?.[day.toDateString()]?.primary;

  let closed = primary;
  switch (traditionalHoliday) {
    case 'open':
    case 'closed':
      return traditionalHoliday;
    case 'unknown':
    case null:
      return regularHoliday === 'closed' ? 'closed' : 'unknown';
    case 'closed_one_day':
      break;
    case 'closed_last_two_days':
      closed ||= isMainDay(date.oneDayBefore()) ?? false;
      break;
    case 'closed_first_two_days':
      closed ||= isMainDay(date.oneDayAfter()) ?? false;
      break;
    default:
      return '';
  }
  if (closed) return 'closed';
  // It is unknown whether the weekly closing day applies during the holidays.
  return isClosingDay(date, weeklyHoliday) ? 'unknown' : 'open';
}

function weekdayStatus(date: DateTimezone, weeklyHoliday: WeeklyHolidayRecord): DayStatus {
  switch (weeklyHoliday.type) {
    case 'none':
      return 'open';
    case 'weekly':
    case 'monthly':
    case 'weekly_monthly':
      return isClosingDay(date, weeklyHoliday) ? 'closed' : 'open';
    case 'irregular':
    case 'unknown':
      return weeklyHoliday.type;
    default:
      return '';
  }
}

/** Whether the date is a weekly or monthly closing day, regardless of holidays. */
export function isClosingDay(date: DateTimezone, weeklyHoliday: WeeklyHolidayRecord): boolean {
  const { type, weeklyClosingWeekdays, monthlyClosingWeeks, monthlyClosingWeekdays } =
    weeklyHoliday;
  const weekday = date.dayOfWeek();
  const closedWeekly = type === 'weekly' || type === 'weekly_monthly';
  const closedMonthly = type === 'monthly' || type === 'weekly_monthly';
  if (closedWeekly && weeklyClosingWeekdays?.includes(weekday)) return true;
  if (!closedMonthly || !monthlyClosingWeekdays?.includes(weekday)) return false;
  return date.weeksOfMonth().some(week => monthlyClosingWeeks?.includes(week));
}

const isInside = (minutesUntilStart: number, minutesUntilEnd: number) =>
  minutesUntilStart <= 0 && minutesUntilEnd >= 0;

/** The status at a given time on a day on which the place opens. */
function placeOperationTimeStatus(
  now: DateTimezone,
  date: DateTimezone,
  weeklyBusinessHours: BusinessHourEntry[] | null,
  holidayBusinessHour: BusinessHoursRecord['holidayBusinessHour'],
  holiday: DayHoliday,
): { status: TimeStatus; minutes: number } {
  const unknown = { status: 'unknown', minutes: 0 } as const;
  const weekday = date.dayOfWeek();
  const hours =
    holiday === null
      ? weeklyBusinessHours?.find(entry => entry.daysOfWeek[weekday])
      : holiday.type === 'regular'
        ? holidayBusinessHour
        : null;
  if (!hours) return unknown;

  // The minutes from now until a time of the business day; an hour above 24 is on the next day.
  const until = (hour: number, minute: number) =>
    hour * 60 + minute - (now.valueOf() - date.valueOf()) / 60000;
  const { openTime, breakTime } = hours;
  const opening = until(openTime.startingHour, openTime.startingMinute);
  const closing = until(openTime.endingHour, openTime.endingMinute);

  if (isInside(opening, closing)) {
    if (breakTime) {
      const breakEnd = until(breakTime.endingHour, breakTime.endingMinute);
      if (isInside(until(breakTime.startingHour, breakTime.startingMinute), breakEnd)) {
        return { status: 'on_break', minutes: Math.round(breakEnd) };
      }
    }
    return { status: 'open', minutes: Math.round(closing) };
  }
  if (opening > 0) return { status: 'not_yet_open', minutes: Math.round(opening) };
  return closing < 0 ? { status: 'closed', minutes: 0 } : unknown;
}

/** Whether a place is open around the clock on most days of the week. */
export function openAllDay(weeklyBusinessHours: BusinessHourEntry[] | null): boolean {
  const entries = weeklyBusinessHours ?? [];
  const aroundTheClock = entries.filter(({ openTime }) => {
    const { startingHour, startingMinute, endingHour, endingMinute } = openTime;
    return startingHour === 0 && startingMinute === 0 && endingHour === 24 && endingMinute === 0;
  });
  return countDays(entries) >= 6 && countDays(aroundTheClock) >= 4;
}

const countDays = (entries: BusinessHourEntry[]) =>
  entries.flatMap(({ daysOfWeek }) => Object.values(daysOfWeek)).filter(Boolean).length;
