import { twoDigits } from './dateTexts';
import type { WeekOfMonth, Weekday } from './apiTypes';

const weekdays: Weekday[] = [
  'sunday',
  'monday',
  'tuesday',
  'wednesday',
  'thursday',
  'friday',
  'saturday',
];
const weeks: WeekOfMonth[] = ['first', 'second', 'third', 'fourth', 'fifth'];

/**
 * A date and time in the timezone of a place: business hours are in local time, wherever the phone is.
 * Fields that overflow carry over: hour 26 is 02:00 on the next day.
 */
export class DateTimezone {
  /** The local time, stored in the UTC fields of a date. It is not the actual instant: that is `valueOf`. */
  readonly _timezoneDate: Date;
  /** Minutes ahead of UTC. */
  readonly _timezoneOffset: number;

  /** Months start at 0. */
  constructor(
    year: number,
    month: number,
    day: number,
    hours: number,
    minutes: number,
    seconds: number,
    offset: number,
  ) {
    this._timezoneDate = new Date(Date.UTC(year, month, day, hours, minutes, seconds));
    this._timezoneOffset = offset;
  }

  static now(offset: number): DateTimezone {
    // The seconds since 1970 in local time; the constructor turns them into a date.
    const seconds = Math.floor(Date.now() / 1000) + offset * 60;
    return new DateTimezone(1970, 0, 1, 0, 0, seconds, offset);
  }

  getFullYear(): number {
    return this._timezoneDate.getUTCFullYear();
  }

  getMonth(): number {
    return this._timezoneDate.getUTCMonth();
  }

  getDate(): number {
    return this._timezoneDate.getUTCDate();
  }

  getDay(): number {
    return this._timezoneDate.getUTCDay();
  }

  dayOfWeek(): Weekday {
    return weekdays[this.getDay()]!;
  }

  /** The week of the month: days 1 to 7 are the "first". The last seven days also count as the "last". */
  weeksOfMonth(): WeekOfMonth[] {
    const week = weeks[Math.ceil(this.getDate() / 7) - 1]!;
    const daysInMonth = new Date(Date.UTC(this.getFullYear(), this.getMonth() + 1, 0)).getUTCDate();
    return daysInMonth - this.getDate() < 7 ? [week, 'last'] : [week];
  }

  oneDayBefore(): DateTimezone {
    return this.addDays(-1);
  }

  oneDayAfter(): DateTimezone {
    return this.addDays(1);
  }

  private addDays(days: number): DateTimezone {
    const local = this._timezoneDate;
    return new DateTimezone(
      local.getUTCFullYear(),
      local.getUTCMonth(),
      local.getUTCDate() + days,
      local.getUTCHours(),
      local.getUTCMinutes(),
      local.getUTCSeconds(),
      this._timezoneOffset,
    );
  }

  /** "2024-03-05" */
  toDateString(): string {
    return `${this.getFullYear()}-${twoDigits(this.getMonth() + 1)}-${twoDigits(this.getDate())}`;
  }

  /** The actual instant in milliseconds, so that `<` and `-` work between any two of these dates. */
  valueOf(): number {
    return this._timezoneDate.getTime() - this._timezoneOffset * 60000;
  }
}
