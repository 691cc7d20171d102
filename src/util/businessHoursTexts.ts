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
  /** The row tells what holds on the place's current business day. */
  isToday: boolean;
  /** On a public holiday: the weekly hours of this day, which may or may not apply. */
  maybeToday?: boolean;
  text: string;
  /** The break, on rows of hours. */
  moreText?: string;
}

/** The current business day. */
interface Today {
  date: DateTimezone;
  holiday: DayHoliday;
  dayStatus: DayStatus;
}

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

/** The lines of a place's hours, closing days and holidays, with the one that holds today marked. */
export function formatBusinessHoursAndHolidays(
  status: PlaceStatus,
  businessHours: BusinessHoursRecord | null | undefined,
  timezoneOffset: number,
  holidays: Holidays | null,
): BusinessHoursRow[] {
  const entered = businessHours ?? noBusinessHours;
  // Hours for public holidays say nothing about a place that is closed then, or may be.
  const hours =
    entered.regularHoliday === 'open' ? entered : { ...entered, holidayBusinessHour: null };
  const { weeklyBusinessHours, weeklyHoliday, holidayBusinessHour, vacation } = hours;

  const now = DateTimezone.now(timezoneOffset);
  const date = dateForOperationStatus(now, status, hours, holidays);
  const holiday = getTodayHoliday(date, vacation, holidays);
  const dayStatus = placeOperationDayStatus(date, status, hours, holiday, holidays);
  const today = { date, holiday, dayStatus };

  const remark = weeklyHoliday.other?.trim();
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
  return rows.some(row => row.maybeToday) ? null : '영업시간 확인 필요';
}

const timeSpanText = (span: TimeSpan) =>
  `${formatTime(span.startingHour, span.startingMinute)} ~ ${formatTime(span.endingHour, span.endingMinute)}`;

const breakText = (span: TimeSpan | null) => (span ? ` (b/t ${timeSpanText(span)})` : '');

function formatWeeklyBusinessHour(today: Today, entry: BusinessHourEntry): BusinessHoursRow {
  const covered = entry.daysOfWeek[today.date.dayOfWeek()];
  return {
    text: `${formatDaysOfWeek(entry)} ${timeSpanText(entry.openTime)}`,
    moreText: breakText(entry.breakTime),
    isToday: covered && !today.holiday && today.dayStatus !== 'closed',
    maybeToday: covered && today.holiday?.type === 'regular',
  };
}

/** Stands in for the hours while nobody has entered any. */
function formatWeeklyOpenDay(today: Today, { type, weeklyClosingWeekdays }: WeeklyHolidayRecord) {
  if (type === 'none') return { text: '주간휴무 없음', isToday: false };
  if (type === 'irregular') return { text: '비정기 영업', isToday: false };
  if (type !== 'weekly' && type !== 'weekly_monthly') return null;

  const openDays = weekdays.filter(day => !weeklyClosingWeekdays?.includes(day));
  const covered = openDays.includes(today.date.dayOfWeek());
  return {
    text: `${letters(openDays)}요일 영업`,
    isToday: covered && !today.holiday && today.dayStatus !== 'closed',
  };
}

function formatWeeklyHoliday(today: Today, weeklyHoliday: WeeklyHolidayRecord) {
  const text = closingDaysText(weeklyHoliday);
  if (text === null) return null;
  const opensAnyway = today.holiday && today.dayStatus === 'open';
  return {
    text,
    isToday:
      isClosingDay(today.date, weeklyHoliday) && today.holiday?.type !== 'vacation' && !opensAnyway,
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
  const applies = type === 'traditional' || (type === 'regular' && !hasHours);
  return text ? { text, isToday: applies && today.dayStatus !== 'unknown' } : null;
}

function formatVacation({ date }: Today, vacation: VacationRecord | null) {
  if (!vacation) return null;
  const { start, end } = vacationSpan(vacation, date._timezoneOffset);
  return date < end ? { text: `임시휴무 ${vacationDays(vacation)}`, isToday: start <= date } : null;
}

/** The closing days for the editor: null when not entered, empty when they are irregular. */
export function formatWeeklyHolidayText(weeklyHoliday: WeeklyHolidayRecord): string | null {
  if (weeklyHoliday.type === 'unknown') return null;
  if (weeklyHoliday.type === 'none') return '주간휴무 없음';
  return closingDaysText(weeklyHoliday) ?? '';
}

/** What holds on holidays, for the editor; empty when not entered. */
export function formatRegularAndTraditionalHolidaysText(
  businessHours: BusinessHoursRecord,
): string {
  return holidaysText(businessHours, false);
}

/** The days of a vacation, for the editor; null once it is over. */
export function formatVacationText(
  timezoneOffset: number,
  vacation: VacationRecord | null,
): string | null {
  return vacation && !isVacationOver(vacation, timezoneOffset) ? vacationDays(vacation) : null;
}

/** The days of an entry: "월-금, 일". */
export function formatDaysOfWeek({ daysOfWeek }: Pick<BusinessHourEntry, 'daysOfWeek'>): string {
  const isOpen = (index: number) => {
    const day = weekdays[index];
    return day !== undefined && daysOfWeek[day];
  };
  const texts: string[] = [];
  weekdays.forEach((day, index) => {
    if (!isOpen(index)) return;
    const letter = weekdayLetters[day];
    if (!isOpen(index - 1)) texts.push(letter);
    else if (!isOpen(index + 1)) texts.push(`${texts.pop()}-${letter}`);
  });
  return texts.join(', ');
}

const letters = (days: Weekday[] | null) => (days ?? []).map(day => weekdayLetters[day]).join('·');

function closingDaysText(weeklyHoliday: WeeklyHolidayRecord): string | null {
  const { type, weeklyClosingWeekdays, monthlyClosingWeeks, monthlyClosingWeekdays } =
    weeklyHoliday;
  const weekly = `${letters(weeklyClosingWeekdays)}요일 쉼`;
  const weeks = (monthlyClosingWeeks ?? []).map(week => weekTexts[week]).join('·');
  const monthly = `${weeks}주 ${letters(monthlyClosingWeekdays)}요일 쉼`;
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

/** `hoursTellOpen`: a row with the hours of public holidays says already that the place opens. */
function holidaysText(
  { weeklyHoliday, regularHoliday, traditionalHoliday }: BusinessHoursRecord,
  hoursTellOpen: boolean,
): string {
  const opensAlways =
    weeklyHoliday.type === 'none' && regularHoliday === 'open' && traditionalHoliday === 'open';
  if (opensAlways) return '연중무휴';
  return [
    regularHoliday === 'open' && !hoursTellOpen && '공휴일 영업',
    regularHoliday === 'closed' && '공휴일 휴무',
    traditionalHolidayTexts[traditionalHoliday ?? 'unknown'],
  ]
    .filter(Boolean)
    .join(', ');
}

/** "3/5" */
export const dayText = ({ month, day }: CalendarDate) => `${month}/${day}`;

const vacationDays = ({ startingDate, endingDate }: VacationRecord) =>
  isObjectsEqual(startingDate, endingDate)
    ? dayText(startingDate)
    : `${dayText(startingDate)} ~ ${dayText(endingDate)}`;
