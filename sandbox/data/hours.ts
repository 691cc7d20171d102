/*
 * Generates opening hours for a place from typical patterns. createBusinessHours draws the closing
 * days first, then a pattern, and lists hours only for the weekdays that are left. hoursOn and
 * hoursOfDay turn compact decimal hours into the records and are exported for use elsewhere. All
 * choices come from the caller's random generator, so the order of draws affects the result.
 */
import type { Weekday } from '../../src/util/apiTypes';
import { noBusinessHours } from '../../src/util/openingStatus';
import type { BusinessHoursRecord, CalendarDate, TimeSpan } from '../../src/util/records';
import type { PlaceKind } from './kinds';
import type { Random } from './random';

export const weekdays: Weekday[] = [
  'monday',
  'tuesday',
  'wednesday',
  'thursday',
  'friday',
  'saturday',
  'sunday',
];

const days = (open: readonly Weekday[]) =>
  Object.fromEntries(weekdays.map(day => [day, open.includes(day)])) as Record<Weekday, boolean>;

/**
 * Turns the fraction of an hour into minutes: 10.5 gives 30. Halves and quarters come out exact.
 */
const minute = (hour: number) => (hour % 1) * 60;

function span(from: number, to: number): TimeSpan {
  return {
    startingHour: Math.floor(from),
    startingMinute: minute(from),
    endingHour: Math.floor(to),
    endingMinute: minute(to),
  };
}

/**
 * Decimal hours counted from the start of the opening day, so closing after midnight goes beyond
 * 24: 26 is 2 a.m. A break needs both of its ends; with one missing, breakTime is null.
 */
type Hours = [from: number, to: number, breakFrom?: number, breakTo?: number];

export const hoursOfDay = ([from, to, breakFrom, breakTo]: Hours) => ({
  openTime: span(from, to),
  breakTime: breakFrom !== undefined && breakTo !== undefined ? span(breakFrom, breakTo) : null,
});

export const hoursOn = (open: readonly Weekday[], hours: Hours, no = 1) => ({
  no,
  daysOfWeek: days(open),
  ...hoursOfDay(hours),
});

/** Typical hours for each kind of place; each place gets one of them at random. */
const patterns: Record<PlaceKind['hours'], Hours[]> = {
  lunch: [
    [10.5, 15],
    [11, 16],
    [9, 15.5],
    [11, 20, 15, 17],
  ],
  day: [
    [11, 21, 15, 17],
    [11.5, 21.5, 15, 17],
    [11, 21],
    [11, 22],
    [10, 21.5],
  ],
  dinner: [
    [17, 23],
    [16, 24],
    [11.5, 22, 15, 17],
    [12, 22, 14.5, 17.5],
  ],
  night: [
    [17, 25],
    [18, 26],
    [17, 24],
    [18, 28],
    [16, 25],
  ],
  cafe: [
    [9, 21],
    [10, 22],
    [8, 18],
    [11, 21],
    [12, 22],
  ],
  always: [
    [0, 24],
    [0, 24],
    [7, 22],
  ],
  shop: [
    [11, 20],
    [12, 19],
    [13, 20],
  ],
};

/** The calendar date in a timezone, given in minutes east of UTC; in Korea by default. */
export function calendarDate(date: Date, offset = 540): CalendarDate {
  // Shifts the time and then reads its UTC fields, so the machine's own timezone plays no part.
  // With the default offset, 20:00 UTC becomes 05:00 on the next day.
  const localTime = new Date(date.getTime() + offset * 60_000);
  return {
    year: localTime.getUTCFullYear(),
    month: localTime.getUTCMonth() + 1,
    day: localTime.getUTCDate(),
  };
}

function closingDays(
  kind: PlaceKind['hours'],
  random: Random,
): BusinessHoursRecord['weeklyHoliday'] {
  const none = noBusinessHours.weeklyHoliday;
  // One draw decides: 45% have no closing day, 40% close weekly, 9% monthly and 6% irregularly.
  // Places of kind 'always' never close, whatever the draw.
  const chance = random.next();
  if (kind === 'always' || chance < 0.45) return { ...none, type: 'none' };
  if (chance < 0.85) {
    const closed = random.pick<Weekday[]>([
      ['monday'],
      ['sunday'],
      ['tuesday'],
      ['saturday', 'sunday'],
      ['monday', 'tuesday'],
    ]);
    return { ...none, type: 'weekly', weeklyClosingWeekdays: closed };
  }
  if (chance < 0.94) {
    return {
      ...none,
      type: 'monthly',
      monthlyClosingWeeks: random.pick([['first', 'third'], ['second', 'fourth'], ['last']]),
      monthlyClosingWeekdays: [random.pick<Weekday>(['monday', 'sunday'])],
    };
  }
  return { ...none, type: 'irregular', other: '휴무일은 인스타그램으로 알려드립니다.' };
}

export function createBusinessHours(
  kind: PlaceKind['hours'],
  random: Random,
  now: Date,
): BusinessHoursRecord {
  // Returns the shared constant itself, so callers must not modify the result.
  if (random.chance(0.06)) return noBusinessHours;
  const weeklyHoliday = closingDays(kind, random);
  // Only weekly closing days remove weekdays from the hours; monthly and irregular ones leave all
  // seven listed.
  const closed = weeklyHoliday.weeklyClosingWeekdays ?? [];
  const hours = random.pick(patterns[kind]);
  const [from, to] = hours;
  const open = weekdays.filter(day => !closed.includes(day));
  // A quarter of the places have different hours at the weekend, without a break.
  const weekend: Weekday[] =
    kind !== 'always' && random.chance(0.25)
      ? open.filter(day => day === 'saturday' || day === 'sunday')
      : [];
  // Weekend hours end an hour earlier and become record 2: [11, 21, 15, 17] gives 11 to 20 without
  // a break. If the place is closed all weekend, the list is empty and there is no second record.
  const weeklyBusinessHours = [
    hoursOn(
      open.filter(day => !weekend.includes(day)),
      hours,
    ),
    ...(weekend.length > 0 ? [hoursOn(weekend, [from, to - 1], 2)] : []),
  ];
  const onHolidays = random.pick(['open', 'open', 'closed', 'unknown'] as const);
  // A vacation starts at most two days before `now` and ends after it, so it is under way at that
  // moment.
  const isOnVacation = random.chance(0.03);
  const inDays = (count: number) => calendarDate(new Date(now.getTime() + count * 86_400_000));
  return {
    weeklyHoliday,
    regularHoliday: onHolidays,
    traditionalHoliday: random.pick([
      'closed',
      'closed_one_day',
      'closed_first_two_days',
      'closed_last_two_days',
      'open',
      'unknown',
    ]),
    weeklyBusinessHours,
    holidayBusinessHour: onHolidays === 'open' ? hoursOfDay(hours) : null,
    vacation: isOnVacation
      ? { startingDate: inDays(-random.int(0, 2)), endingDate: inDays(random.int(1, 6)) }
      : null,
  };
}
