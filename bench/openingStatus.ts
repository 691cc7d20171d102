import { performance } from 'node:perf_hooks';
import { noBusinessHours, placeOperationStatus } from '../src/util/openingStatus';
import type { Holidays } from '../src/util/openingStatus';
import type { BusinessHoursRecord, TimeSpan } from '../src/util/records';
import { median } from './phone';
import type { Measurement } from './phone';

const span = (startingHour: number, endingHour: number): TimeSpan => ({
  startingHour,
  startingMinute: 0,
  endingHour,
  endingMinute: 30,
});

/** Places with breaks, hours after midnight, closing days, vacations or none of these: a fifth of each. */
function businessHours(index: number): BusinessHoursRecord {
  const kind = index % 5;
  const entry = (monday: boolean) => ({
    no: 1,
    daysOfWeek: {
      monday,
      tuesday: monday,
      wednesday: monday,
      thursday: monday,
      friday: monday,
      saturday: !monday,
      sunday: !monday,
    },
    openTime: kind === 1 ? span(18, 26) : span(11, 21),
    breakTime: kind === 2 ? span(15, 16) : null,
  });
  return {
    ...noBusinessHours,
    weeklyHoliday: {
      type: kind === 3 ? 'weekly_monthly' : 'none',
      weeklyClosingWeekdays: ['monday'],
      monthlyClosingWeeks: ['first', 'last'],
      monthlyClosingWeekdays: ['sunday'],
      other: null,
    },
    weeklyBusinessHours: [entry(true), entry(false)],
    vacation:
      kind === 4
        ? {
            startingDate: { year: 2024, month: 9, day: 16 },
            endingDate: { year: 2024, month: 9, day: 18 },
          }
        : null,
  };
}

const places = Array.from({ length: 1000 }, (_, index) => businessHours(index));
const holidays: Holidays = {
  '2024-09-17': { countryNid: 'korea', date: '2024-09-17', type: 'traditional', primary: true },
};

/** Every row of a list calculates the opening status on each render. */
export async function run(): Promise<Measurement[]> {
  const times = Array.from({ length: 150 }, () => {
    const start = performance.now();
    for (const place of places) placeOperationStatus('open', place, 540, holidays);
    return performance.now() - start;
  });
  const value = median(times.slice(50)); // without the warm-up
  return [{ name: 'opening status of 1,000 places', value, unit: 'ms', limit: 10 }];
}
