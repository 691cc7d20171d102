/*
 * Turns a place's business hours record into Korean text, as a list of rows for display and as
 * single strings for the editor. For the list, the current business day, its holiday and its
 * status are worked out once and passed to small formatters, which return a row or null. Each
 * formatter decides by itself whether its row applies today, so their conditions must stay in
 * step: a note is added only when no row is marked. The editor functions share the wording helpers
 * but mark nothing.
 */
import { formatTime } from './dateTexts';
import { DateTimezone } from './DateTimezone';
import { isObjectsEqual } from './lists';
import {
  dateForOperationStatus,
  getTodayHoliday,
  isClosingDay,
  isVacationOver,
  noBusinessHours,
  placeOperationDayStatus,
  vacationSpan,
} from './openingStatus';
import type { DayHoliday, DayStatus, Holidays } from './openingStatus';
import type { PlaceStatus, WeekOfMonth, Weekday } from './apiTypes';
import type {
  BusinessHourEntry,
  BusinessHoursRecord,
  CalendarDate,
  TimeSpan,
  VacationRecord,
  WeeklyHolidayRecord,
} from './records';

interface BusinessHoursRow {
  /** The row applies to the place's current business day. */
  isToday: boolean;
  /** On a public holiday: the row shows the weekly hours of this day, which may or may not apply. */
  maybeToday?: boolean;
  text: string;
  /** The break, if the row shows hours. */
  moreText?: string;
}

/** The current business day. */
interface Today {
  date: DateTimezone;
  holiday: DayHoliday;
  dayStatus: DayStatus;
}

/**
 * The key order matters: `weekdays` is derived from it, and formatDaysOfWeek joins neighbours in
 * that list into ranges.
 */
export const weekdayLetters: Record<Weekday, string> = {
  monday: '월',
  tuesday: '화',
  wednesday: '수',
  thursday: '목',
  friday: '금',
  saturday: '토',
  sunday: '일',
};
export const weekdays = Object.keys(weekdayLetters) as Weekday[];

export const weekTexts: Record<WeekOfMonth, string> = {
  first: '1',
  second: '2',
  third: '3',
  fourth: '4',
  fifth: '5',
  last: '마지막',
};
export const weeksOfMonth = Object.keys(weekTexts) as WeekOfMonth[];

/**
 * The rows with a place's business hours, closing days and holidays. The one that applies today is marked.
 */
export function formatBusinessHoursAndHolidays(
  status: PlaceStatus,
  businessHours: BusinessHoursRecord | null | undefined,
  timezoneOffset: number,
  holidays: Holidays | null,
): BusinessHoursRow[] {
  const savedHours = businessHours ?? noBusinessHours;
  // Hours for public holidays are ignored if the place is closed on them, or if that is unknown.
  const hours =
    savedHours.regularHoliday === 'open'
      ? savedHours
      : { ...savedHours, holidayBusinessHour: null };
  const { weeklyBusinessHours, weeklyHoliday, holidayBusinessHour, vacation } = hours;

  const now = DateTimezone.now(timezoneOffset);
  // The order is fixed: the business day comes first, the holiday is looked up for that day, and
  // the status needs both.
  const date = dateForOperationStatus(now, status, hours, holidays);
  const holiday = getTodayHoliday(date, vacation, holidays);
  const dayStatus = placeOperationDayStatus(date, status, hours, holiday, holidays);
  const today = { date, holiday, dayStatus };

  const remark = weeklyHoliday.other?.trim();
  // This is the display order. The row of open weekdays stands in only when there are no weekly
  // hours, and formatters with nothing to say return null, which the filter removes.
  const rows = [
    ...(weeklyBusinessHours.length > 0
      ? weeklyBusinessHours.map(entry => formatWeeklyBusinessHour(today, entry))
      : [formatWeeklyOpenDay(today, weeklyHoliday)]),
    formatWeeklyHoliday(today, weeklyHoliday),
    holidayBusinessHour && formatHolidayBusinessHour(today, holidayBusinessHour),
    remark ? { text: remark, isToday: false } : null,
    formatRegularAndTraditionalHolidays(today, hours),
    formatVacation(today, vacation),
  ].filter(row => row !== null);

  if (rows.length === 0) return [{ text: '영업시간 확인 안됨', isToday: true }];
  const note = rows.some(row => row.isToday) ? null : noteForToday(holiday, rows);
  return note ? [...rows, { text: note, isToday: true }] : rows;
}

function noteForToday(holiday: DayHoliday, rows: BusinessHoursRow[]): string | null {
  if (holiday?.type === 'traditional') return '명절연휴 영업여부 확인 필요';
  // On a public holiday with listed weekly hours, the maybeToday rows already express the doubt,
  // so no note is added even though no row is marked.
  return rows.some(row => row.maybeToday) ? null : '영업시간 확인 필요';
}

const timeSpanText = (span: TimeSpan) =>
  `${formatTime(span.startingHour, span.startingMinute)} ~ ${formatTime(span.endingHour, span.endingMinute)}`;

const breakText = (span: TimeSpan | null) => (span ? ` (b/t ${timeSpanText(span)})` : '');

function formatWeeklyBusinessHour(today: Today, entry: BusinessHourEntry): BusinessHoursRow {
  // On a public holiday a listed day moves from isToday to maybeToday: with Monday to Friday
  // hours, a holiday on Wednesday gives false and true. Without a holiday, the status 'unknown'
  // still allows the mark and 'closed' prevents it.
  const isListed = entry.daysOfWeek[today.date.dayOfWeek()];
  return {
    text: `${formatDaysOfWeek(entry)} ${timeSpanText(entry.openTime)}`,
    moreText: breakText(entry.breakTime),
    isToday: isListed && !today.holiday && today.dayStatus !== 'closed',
    maybeToday: isListed && today.holiday?.type === 'regular',
  };
}

/** Shown instead of the hours if nobody has entered any. */
function formatWeeklyOpenDay(today: Today, { type, weeklyClosingWeekdays }: WeeklyHolidayRecord) {
  // This row and the next are never marked as today, so the list can still end with the note
  // asking to check the hours.
  if (type === 'none') return { text: '주간휴무 없음', isToday: false };
  if (type === 'irregular') return { text: '비정기 영업', isToday: false };
  if (type !== 'weekly' && type !== 'weekly_monthly') return null;

  // With Monday as the closing day this leaves Tuesday to Sunday, "화·수·목·금·토·일요일 영업". A null list
  // leaves all seven days.
  const openDays = weekdays.filter(day => !weeklyClosingWeekdays?.includes(day));
  const isListed = openDays.includes(today.date.dayOfWeek());
  return {
    text: `${weekdaysText(openDays)}요일 영업`,
    isToday: isListed && !today.holiday && today.dayStatus !== 'closed',
  };
}

function formatWeeklyHoliday(today: Today, weeklyHoliday: WeeklyHolidayRecord) {
  const text = closingDaysText(weeklyHoliday);
  if (text === null) return null;
  // A closing weekday loses its mark when the place opens for a holiday. During a vacation the
  // vacation row carries the mark instead.
  const isOpenAnyway = today.holiday && today.dayStatus === 'open';
  return {
    text,
    isToday:
      isClosingDay(today.date, weeklyHoliday) &&
      today.holiday?.type !== 'vacation' &&
      !isOpenAnyway,
  };
}

function formatHolidayBusinessHour(
  today: Today,
  { openTime, breakTime }: NonNullable<BusinessHoursRecord['holidayBusinessHour']>,
): BusinessHoursRow {
  return {
    text: `공휴일 ${timeSpanText(openTime)}`,
    moreText: breakText(breakTime),
    isToday: today.holiday?.type === 'regular',
  };
}

function formatRegularAndTraditionalHolidays(today: Today, businessHours: BusinessHoursRecord) {
  const hasHours = businessHours.holidayBusinessHour !== null;
  const text = holidaysText(businessHours, hasHours);
  const type = today.holiday?.type;
  // When holiday hours exist, their own row is marked on public holidays, so this one stays
  // unmarked to avoid two marks.
  const applies = type === 'traditional' || (type === 'regular' && !hasHours);
  // An unknown status leaves the row unmarked, and formatBusinessHoursAndHolidays can then add a
  // note.
  return text ? { text, isToday: applies && today.dayStatus !== 'unknown' } : null;
}

function formatVacation({ date }: Today, vacation: VacationRecord | null) {
  if (!vacation) return null;
  const { start, end } = vacationSpan(vacation, date._timezoneOffset);
  // The end is exclusive and the start inclusive. A coming vacation is listed without a mark, and
  // one that has ended gives no row.
  return date < end ? { text: `임시휴무 ${vacationDays(vacation)}`, isToday: start <= date } : null;
}

/** The closing days, for the editor: null if not entered, empty if they are irregular. */
export function formatWeeklyHolidayText(weeklyHoliday: WeeklyHolidayRecord): string | null {
  if (weeklyHoliday.type === 'unknown') return null;
  if (weeklyHoliday.type === 'none') return '주간휴무 없음';
  return closingDaysText(weeklyHoliday) ?? '';
}

/** What applies on holidays, for the editor; empty if not entered. */
export function formatRegularAndTraditionalHolidaysText(
  businessHours: BusinessHoursRecord,
): string {
  return holidaysText(businessHours, false);
}

/** The days of a vacation, for the editor; null after it has ended. */
export function formatVacationText(
  timezoneOffset: number,
  vacation: VacationRecord | null,
): string | null {
  return vacation && !isVacationOver(vacation, timezoneOffset) ? vacationDays(vacation) : null;
}

/** The weekdays of an entry: "월-금, 일". */
export function formatDaysOfWeek({ daysOfWeek }: Pick<BusinessHourEntry, 'daysOfWeek'>): string {
  // Indexes -1 and 7 count as closed, so the first and last weekday need no special case. Sunday
  // is not joined to the following Monday.
  const isOpen = (index: number) => {
    const day = weekdays[index];
    return day !== undefined && daysOfWeek[day];
  };
  const texts: string[] = [];
  weekdays.forEach((day, index) => {
    if (!isOpen(index)) return;
    const letter = weekdayLetters[day];
    // A day after a closed one starts a new text, and the last day of a run rewrites that text as
    // a range; days between add nothing. Monday, Tuesday, Wednesday and Sunday give "월", then
    // "월-수", then "월-수, 일".
    if (!isOpen(index - 1)) texts.push(letter);
    else if (!isOpen(index + 1)) texts.push(`${texts.pop()}-${letter}`);
  });
  return texts.join(', ');
}

const weekdaysText = (days: Weekday[] | null) =>
  (days ?? []).map(day => weekdayLetters[day]).join('·');

function closingDaysText(weeklyHoliday: WeeklyHolidayRecord): string | null {
  const { type, weeklyClosingWeekdays, monthlyClosingWeeks, monthlyClosingWeekdays } =
    weeklyHoliday;
  const weekly = `${weekdaysText(weeklyClosingWeekdays)}요일 쉼`;
  // The first and third week with Monday give "1·3주 월요일 쉼".
  const weeks = (monthlyClosingWeeks ?? []).map(week => weekTexts[week]).join('·');
  const monthly = `${weeks}주 ${weekdaysText(monthlyClosingWeekdays)}요일 쉼`;
  if (type === 'weekly') return weekly;
  if (type === 'monthly') return monthly;
  return type === 'weekly_monthly' ? `${weekly}, ${monthly}` : null;
}

const traditionalHolidayTexts = {
  open: '명절 영업',
  closed: '명절 연휴 휴무',
  closed_one_day: '명절 당일 휴무',
  closed_last_two_days: '명절 당일/다음날 휴무',
  closed_first_two_days: '명절 당일/전날 휴무',
  unknown: '',
};

/** `showsHolidayHours`: another row already shows that the place opens on public holidays. */
function holidaysText(
  { weeklyHoliday, regularHoliday, traditionalHoliday }: BusinessHoursRecord,
  showsHolidayHours: boolean,
): string {
  const isAlwaysOpen =
    weeklyHoliday.type === 'none' && regularHoliday === 'open' && traditionalHoliday === 'open';
  if (isAlwaysOpen) return '연중무휴';
  // If no part remains, the result is an empty string, for which
  // formatRegularAndTraditionalHolidays makes no row.
  return [
    regularHoliday === 'open' && !showsHolidayHours && '공휴일 영업',
    regularHoliday === 'closed' && '공휴일 휴무',
    traditionalHolidayTexts[traditionalHoliday ?? 'unknown'],
  ]
    .filter(Boolean)
    .join(', ');
}

/** "3/5" */
export const dayText = ({ month, day }: CalendarDate) => `${month}/${day}`;

/**
 * A vacation of one day shows "3/5", a longer one "3/5 ~ 3/7"; the year is left out.
 */
const vacationDays = ({ startingDate, endingDate }: VacationRecord) =>
  isObjectsEqual(startingDate, endingDate)
    ? dayText(startingDate)
    : `${dayText(startingDate)} ~ ${dayText(endingDate)}`;
