/**
 * Builds a lookup of Korean public holidays from fixed dates and a table of lunar ones. A date
 * holds one entry, and the lunar days are added after the fixed ones, so they win: 2028-10-03 ends
 * up traditional and primary. Years without a row in the table get just the fixed dates.
 */
export type Holiday = {
  countryNid: string;
  date: string;
  type: 'regular' | 'traditional';
  /**
   * True only on the middle day of a three-day traditional holiday.
   */
  primary: boolean;
};

const fixedHolidays = ['01-01', '03-01', '05-05', '06-06', '08-15', '10-03', '10-09', '12-25'];

// Holidays by the lunar calendar: 설날, 부처님오신날, 추석.
const lunarHolidays: Record<number, [newYear: string, buddha: string, harvest: string]> = {
  2024: ['2024-02-10', '2024-05-15', '2024-09-17'],
  2025: ['2025-01-29', '2025-05-05', '2025-10-06'],
  2026: ['2026-02-17', '2026-05-24', '2026-09-25'],
  2027: ['2027-02-07', '2027-05-13', '2027-09-15'],
  2028: ['2028-01-27', '2028-05-02', '2028-10-03'],
  2029: ['2029-02-13', '2029-05-20', '2029-09-22'],
  2030: ['2030-02-03', '2030-05-09', '2030-09-12'],
};

/**
 * Parsing and formatting both use UTC, so the local timezone can't move the date: '2027-02-07' and
 * -1 give '2027-02-06'.
 */
function shiftDay(date: string, days: number): string {
  return new Date(Date.parse(date) + days * 86_400_000).toISOString().slice(0, 10);
}

/** Korea's public holidays of last year, this year and next year, by date. */
export function createHolidays(now: Date): Record<string, Holiday> {
  const byDate: Record<string, Holiday> = {};
  function add(date: string, type: Holiday['type'], primary = false): void {
    byDate[date] = { countryNid: 'korea', date, type, primary };
  }
  const thisYear = now.getFullYear();
  for (const year of [thisYear - 1, thisYear, thisYear + 1]) {
    for (const day of fixedHolidays) add(`${year}-${day}`, 'regular');
    const [newYear, buddha, harvest] = lunarHolidays[year] ?? [];
    if (buddha !== undefined) add(buddha, 'regular');
    for (const main of [newYear, harvest]) {
      if (main === undefined) continue;
      for (const days of [-1, 0, 1]) add(shiftDay(main, days), 'traditional', days === 0);
    }
  }
  return byDate;
}
