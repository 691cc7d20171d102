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
 * A moment on the wall clock of a place, whose hours are written in its own time wherever the phone
 * is. Fields that overflow roll on: hour 26 is 2 o'clock of the next day.
 */
export class DateTimezone {
  /** The wall clock, kept in the UTC fields of a date: not the true instant, which is `valueOf`. */
  readonly _timezoneDate: Date;
  /** Minutes ahead of UTC. */
  readonly _timezoneOffset: number;

  /** Months count from 0. */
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
    // The seconds since 1970 on the wall clock: the constructor turns them into a date.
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

  /** Which seven days of its month the day is in; the last seven are also the "last" ones. */
  weeksOfMonth(): WeekOfMonth[] {
    const week = weeks[Math.ceil(this.getDate() / 7) - 1]!;
    const daysInMonth = new Date(Date.UTC(this.getFullYear(), this.getMonth() + 1, 0)).getUTCDate();
    return daysInMonth - this.getDate() < 7 ? [week, 'last'] : [week];
  }

  oneDayBefore(): DateTimezone {
    return this.daysLater(-1);
  }

  oneDayAfter(): DateTimezone {
    return this.daysLater(1);
  }

  private daysLater(days: number): DateTimezone {
    const wall = this._timezoneDate;
    return new DateTimezone(
      wall.getUTCFullYear(),
      wall.getUTCMonth(),
      wall.getUTCDate() + days,
      wall.getUTCHours(),
      wall.getUTCMinutes(),
      wall.getUTCSeconds(),
      this._timezoneOffset,
    );
  }

  /** "2024-03-05" */
  toDateString(): string {
    return `${this.getFullYear()}-${twoDigits(this.getMonth() + 1)}-${twoDigits(this.getDate())}`;
  }

  /** The true instant, so that `<` and `-` work between any two of these. */
  valueOf(): number {
    return this._timezoneDate.getTime() - this._timezoneOffset * 60000;
  }
}
