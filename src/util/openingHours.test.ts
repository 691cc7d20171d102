/*
 * Checks the opening status and the displayed rows against one table of cases. Helpers turn short
 * texts into partial records, which the test loop completes with noBusinessHours. Each case sets
 * the clock first and then passes the same input to placeOperationStatus and
 * formatBusinessHoursAndHolidays, so both are held to one expectation. Separate tests cover places
 * that are not open, the order of the rows and openAllDay.
 */
import type { PlaceStatus, Weekday } from './apiTypes';
import { formatBusinessHoursAndHolidays } from './businessHoursTexts';
import { noBusinessHours, openAllDay, placeOperationStatus } from './openingStatus';
import type { Holidays } from './openingStatus';
import type { BusinessHoursRecord, HolidayRecord } from './records';

const weekdays: Weekday[] = [
  'monday',
  'tuesday',
  'wednesday',
  'thursday',
  'friday',
  'saturday',
  'sunday',
];
const weekend: Weekday[] = ['saturday', 'sunday'];

/** "11:00-22:00" */
function span(text: string) {
  // Hours above 24 stay as they are: "18:00-26:00" gives 18, 0, 26 and 0, where 26 means 02:00 on
  // the next day.
  const [startingHour = 0, startingMinute = 0, endingHour = 0, endingMinute = 0] = text
    .split(/[:-]/)
    .map(Number);
  return { startingHour, startingMinute, endingHour, endingMinute };
}

/**
 * Without days the entry applies to the whole week. Days that are left out get false, so
 * openAllDay does not count them.
 */
const hours = (openTime: string, breakTime?: string, days = weekdays) => ({
  no: 1,
  daysOfWeek: Object.fromEntries(weekdays.map(day => [day, days.includes(day)])) as Record<
    Weekday,
    boolean
  >,
  openTime: span(openTime),
  breakTime: breakTime ? span(breakTime) : null,
});

/**
 * Spreading the result replaces the whole weeklyHoliday, so it must come after lunch or bar, which
 * bring their own. Without a given type, the type stays "unknown".
 */
const closingDays = (given: Partial<BusinessHoursRecord['weeklyHoliday']>) => ({
  weeklyHoliday: { ...noBusinessHours.weeklyHoliday, ...given },
});
const noClosingDays = closingDays({ type: 'none' });
const closedOnMondays = closingDays({ type: 'weekly', weeklyClosingWeekdays: ['monday'] });
const closedOnMondaysOfWeeks = (...monthlyClosingWeeks: ('first' | 'third' | 'last')[]) =>
  closingDays({ type: 'monthly', monthlyClosingWeeks, monthlyClosingWeekdays: ['monday'] });

/**
 * Keyed by date, as getTodayHoliday looks it up. The primary day also decides whether the day
 * before or after it is closed.
 */
const holiday = (date: string, type: HolidayRecord['type'], primary = false) => ({
  [date]: { countryNid: 'korea', date, type, primary },
});
// Chuseok 2024 falls on Monday to Wednesday; the Thursday before is made a public holiday.
const holidays: Holidays = {
  ...holiday('2024-09-12', 'regular'),
  ...holiday('2024-09-16', 'traditional'),
  ...holiday('2024-09-17', 'traditional', true),
  ...holiday('2024-09-18', 'traditional'),
};

/**
 * At 01:30, 1530 minutes of the previous business day have passed, and 26 × 60 - 1530 leaves 30
 * until closing.
 */
const bar = { ...noClosingDays, weeklyBusinessHours: [hours('18:00-26:00')] };
const lunch = { ...noClosingDays, weeklyBusinessHours: [hours('11:00-22:00', '15:00-17:00')] };
const weekendBar = {
  ...noClosingDays,
  weeklyBusinessHours: [
    hours('11:00-22:00', undefined, weekdays.slice(0, 5)),
    hours('12:00-26:00', undefined, weekend),
  ],
};
const lateBreak = { ...noClosingDays, weeklyBusinessHours: [hours('18:00-26:00', '24:30-25:00')] };
const holidayBusinessHour = hours('12:00-20:00');
/**
 * Months count from 1. The last day is included: closed on the 12th at 23:59, normal hours from
 * midnight.
 */
const vacation = {
  startingDate: { year: 2024, month: 9, day: 9 },
  endingDate: { year: 2024, month: 9, day: 12 },
};

/**
 * The status is the day status, then the time status and minutes if known: "open on_break 120".
 * The offset is in minutes from UTC; without one, Korea's 540 is used.
 */
type Case = [
  /** The time in Korea, in September 2024. */
  now: string,
  hours: Partial<BusinessHoursRecord> | null,
  status: string,
  /** The row for today; "?" marks hours that may not apply. */
  today: string,
  offset?: number,
];

/**
 * At 02:00 the bar is still open with 0 minutes left; at 02:00:30 the next opening is 959.5
 * minutes away, rounded to 960. On a traditional holiday no hours are looked up, so an open place
 * has a day status alone. The 2nd, 9th and 30th are the first, second and last Monday. Noon on the
 * 10th in Korea is 23:00 on Monday the 9th at offset -240, which leaves 180 minutes until 26:00.
 */
const cases: Record<string, Case[]> = {
  'hours after midnight belong to the previous day': [
    ['10 01:30', bar, 'open open 30', '월-일 18:00 ~ 익일 02:00'],
    ['10 02:00', bar, 'open open 0', '월-일 18:00 ~ 익일 02:00'],
    ['10 02:00:30', bar, 'open not_yet_open 960', '월-일 18:00 ~ 익일 02:00'],
    ['09 01:00', weekendBar, 'open open 60', '토-일 12:00 ~ 익일 02:00'],
    ['10 00:45', lateBreak, 'open not_yet_open 1035', '월-일 18:00 ~ 익일 02:00'],
  ],
  'breaks, opening and closing': [
    ['10 10:59:30', lunch, 'open not_yet_open 1', '월-일 11:00 ~ 22:00'],
    ['10 15:00', lunch, 'open on_break 120', '월-일 11:00 ~ 22:00'],
    ['10 17:01', lunch, 'open open 299', '월-일 11:00 ~ 22:00'],
    ['10 22:00:01', lunch, 'open closed 0', '월-일 11:00 ~ 22:00'],
  ],
  'a vacation overrides a public holiday, which overrides the weekly hours': [
    ['12 23:59', { ...lunch, vacation, regularHoliday: 'open' }, 'closed', '임시휴무 9/9 ~ 9/12'],
    ['13 00:00', { ...lunch, vacation }, 'open not_yet_open 660', '월-일 11:00 ~ 22:00'],
    ['12 12:00', { ...lunch, regularHoliday: 'closed' }, 'closed', '공휴일 휴무'],
    [
      '12 12:00',
      { ...lunch, regularHoliday: 'open', holidayBusinessHour },
      'open open 480',
      '공휴일 12:00 ~ 20:00',
    ],
    // Hours for holidays do not count while it is unknown whether the place is open on them.
    ['12 12:00', { ...lunch, holidayBusinessHour }, 'unknown', '? 월-일 11:00 ~ 22:00'],
    ['12 12:00', noClosingDays, 'unknown', '영업시간 확인 필요'],
  ],
  'traditional holidays and the days around them': [
    ['16 12:00', { ...lunch, traditionalHoliday: 'closed_one_day' }, 'open', '명절 당일 휴무'],
    ['17 12:00', { ...lunch, traditionalHoliday: 'closed_one_day' }, 'closed', '명절 당일 휴무'],
    [
      '16 12:00',
      { ...closedOnMondays, traditionalHoliday: 'closed_one_day' },
      'unknown',
      '월요일 쉼',
    ],
    ['16 12:00', { traditionalHoliday: 'closed_first_two_days' }, 'closed', '명절 당일/전날 휴무'],
    ['18 12:00', { traditionalHoliday: 'closed_first_two_days' }, 'open', '명절 당일/전날 휴무'],
    ['16 12:00', { traditionalHoliday: 'closed_last_two_days' }, 'open', '명절 당일/다음날 휴무'],
    ['18 12:00', { traditionalHoliday: 'closed_last_two_days' }, 'closed', '명절 당일/다음날 휴무'],
    ['16 12:00', { ...closedOnMondays, traditionalHoliday: 'open' }, 'open', '명절 영업'],
    ['17 12:00', { ...lunch, regularHoliday: 'open' }, 'unknown', '명절연휴 영업여부 확인 필요'],
    ['17 12:00', { ...lunch, regularHoliday: 'closed' }, 'closed', '공휴일 휴무'],
  ],
  'weekly and monthly closing days': [
    ['09 12:00', { ...lunch, ...closedOnMondays }, 'closed', '월요일 쉼'],
    ['10 12:00', closedOnMondays, 'open', '화·수·목·금·토·일요일 영업'],
    ['02 12:00', closedOnMondaysOfWeeks('first', 'third'), 'closed', '1·3주 월요일 쉼'],
    ['09 12:00', closedOnMondaysOfWeeks('first', 'third'), 'open', '영업시간 확인 필요'],
    ['30 12:00', closedOnMondaysOfWeeks('last'), 'closed', '마지막주 월요일 쉼'],
    ['10 12:00', closingDays({ type: 'irregular' }), 'irregular', '영업시간 확인 필요'],
  ],
  'a place in New York is still on the previous day': [
    ['10 12:00', bar, 'open open 180', '월-일 18:00 ~ 익일 02:00', -240],
    ['10 12:00', { ...bar, ...closedOnMondays }, 'closed', '월요일 쉼', -240],
  ],
  'missing data': [
    ['10 12:00', null, 'unknown', '영업시간 확인 안됨'],
    [
      '17 12:00',
      { regularHoliday: null, traditionalHoliday: null },
      'unknown',
      '영업시간 확인 안됨',
    ],
    ['10 12:00', closingDays({ other: ' ' }), 'unknown', '영업시간 확인 안됨'],
  ],
};

// The status functions read the current time themselves, and jest.setSystemTime needs fake timers
// to change it.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * The day needs two digits to form a valid ISO date. The fixed offset makes the result independent
 * of the machine's timezone.
 */
const setTime = (now: string) =>
  jest.setSystemTime(new Date(`2024-09-${now.replace(' ', 'T')}+09:00`));

describe.each(Object.entries(cases))('%s', (_name, list) => {
  test.each(list.map(each => ({ title: `${each[0]} ${each[2]}, ${each[3]}`, each })))(
    '$title',
    ({ each: [now, given, status, today, offset = 540] }) => {
      setTime(now);
      // null is passed on unchanged, to test a place without a record.
      const businessHours = given && { ...noBusinessHours, ...given };

      const opening = placeOperationStatus('open', businessHours, offset, holidays);
      // Left out when unknown, so a plain "open" also asserts that no time status was found.
      const time =
        opening.timeStatus === 'unknown' ? '' : ` ${opening.timeStatus} ${opening.minutes}`;
      expect(opening.dayStatus + time).toBe(status);

      const rows = formatBusinessHoursAndHolidays('open', businessHours, offset, holidays);
      const row = rows.find(({ isToday }) => isToday);
      const perhaps = rows.find(({ maybeToday }) => maybeToday);
      // A row that is certain for today wins. With neither row the text is "? undefined", which
      // matches no case, so the test fails.
      expect(row?.text ?? `? ${perhaps?.text}`).toBe(today);
    },
  );
});

// No time is set, because these statuses decide the result whatever the date is.
test.each<[PlaceStatus, string]>([
  ['expired', 'permanently_closed'],
  ['temporarily_closed', 'temporarily_closed'],
  ['to_open', 'to_open'],
])('a place that is %s has no opening hours', (status, dayStatus) => {
  const businessHours = { ...noBusinessHours, ...lunch };
  expect(placeOperationStatus(status, businessHours, 540, holidays)).toEqual({
    dayStatus,
    timeStatus: 'unknown',
    minutes: 0,
  });
});

test('the rows of a place with everything', () => {
  setTime('10 12:00');
  const rows = formatBusinessHoursAndHolidays(
    'open',
    {
      ...closingDays({
        type: 'weekly_monthly',
        weeklyClosingWeekdays: ['monday'],
        monthlyClosingWeeks: ['last'],
        monthlyClosingWeekdays: ['sunday'],
        other: ' 재료 소진 시 마감 ',
      }),
      regularHoliday: 'open',
      traditionalHoliday: 'closed_one_day',
      weeklyBusinessHours: [
        hours('09:00-25:30', '15:00-17:00', ['tuesday', 'thursday', ...weekend]),
      ],
      holidayBusinessHour: hours('10:00-15:00'),
      vacation: { startingDate: vacation.endingDate, endingDate: vacation.endingDate },
    },
    540,
    holidays,
  );
  // The order counts too. An end at 25:30 appears as 01:30 on the next day, and a vacation of one
  // day as a single date.
  expect(rows.map(({ text, moreText = '' }) => text + moreText)).toEqual([
    '화, 목, 토-일 09:00 ~ 익일 01:30 (b/t 15:00 ~ 17:00)',
    '월요일 쉼, 마지막주 일요일 쉼',
    '공휴일 10:00 ~ 15:00',
    '재료 소진 시 마감',
    '명절 당일 휴무',
    '임시휴무 9/12',
  ]);
});

// At least six days need hours, four of them around the clock. Four plus two days pass; five days
// fail, although all are around the clock.
test.each([
  [true, [hours('00:00-24:00')]],
  [
    true,
    [
      hours('00:00-24:00', undefined, weekdays.slice(0, 4)),
      hours('10:00-22:00', undefined, ['friday', 'saturday']),
    ],
  ],
  [false, [hours('00:00-24:00', undefined, weekdays.slice(0, 5))]],
  [false, null],
])('around the clock: %s', (expected, entries) => {
  expect(openAllDay(entries)).toBe(expected);
});
