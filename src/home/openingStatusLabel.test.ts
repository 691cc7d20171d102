import { sampleBusinessHours, samplePlace } from '../../sandbox/samples';
import type { PlaceStatus } from '../util/apiTypes';
import type { BusinessHoursRecord, WeeklyHolidayRecord } from '../util/records';
import { openingStatusLabel } from './openingStatusLabel';

const span = (startingHour: number, endingHour: number) => ({
  startingHour,
  startingMinute: 0,
  endingHour,
  endingMinute: 0,
});
const [everyDay] = sampleBusinessHours().weeklyBusinessHours;
const hours = [{ ...everyDay!, openTime: span(11, 22), breakTime: span(15, 17) }];

const closing = (type: WeeklyHolidayRecord['type']): Partial<BusinessHoursRecord> => ({
  weeklyHoliday: {
    type,
    weeklyClosingWeekdays: ['wednesday'],
    monthlyClosingWeeks: null,
    monthlyClosingWeekdays: null,
    other: null,
  },
});
const open = closing('none');

test.each<[string | undefined, string, Partial<BusinessHoursRecord>, PlaceStatus?]>([
  ['준비중', '10:00', open],
  ['영업중', '12:00', open],
  ['브레이크', '16:00', open],
  ['영업종료', '23:00', open],
  ['영업일', '12:00', { ...open, weeklyBusinessHours: [] }],
  ['휴무일', '12:00', closing('weekly')],
  ['비정기영업', '12:00', closing('irregular')],
  [undefined, '12:00', closing('unknown')],
  ['폐점', '12:00', open, 'permanently_closed'],
  ['폐점', '12:00', open, 'expired'],
  ['휴업중', '12:00', open, 'temporarily_closed'],
  ['개업 준비중', '12:00', open, 'to_open'],
])('%s at %s', (text, time, businessHours, status = 'open') => {
  jest.useFakeTimers({ now: new Date(`2024-05-08T${time}:00+09:00`) }); // a Wednesday
  const all = { ...sampleBusinessHours(), weeklyBusinessHours: hours, ...businessHours };
  expect(openingStatusLabel(samplePlace({ status, businessHours: all }), null)?.text).toBe(text);
});
