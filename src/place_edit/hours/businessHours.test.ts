import { server } from '../../core/testing';
import { sampleBusinessHours } from '../../../sandbox/samples';
import { showAlert } from '../../platform/alert';
import { alertTexts, open } from '../../shell/routes/testPages';
import { startStacks } from '../../shell/routes/testStacks';
import { formatDaysOfWeek } from '../../util/businessHoursTexts';
import type { BusinessHoursRecord, WeeklyHolidayRecord } from '../../util/records';
import { toggleClosing } from './closingDays';
import { makeEditVacationPage } from './EditVacationPage';
import { makeEditWeeklyHolidayPage } from './EditWeeklyHolidayPage';
import { makeEditBusinessHoursPage } from './makeEditBusinessHoursPage';
import { moveEdge } from './timeSpans';

const span = (
  startingHour: number,
  startingMinute: number,
  endingHour: number,
  endingMinute: number,
) => ({ startingHour, startingMinute, endingHour, endingMinute });

test.each([
  ['starting', 23, 0, span(11, 0, 22, 0), span(21, 30, 22, 0)],
  ['starting', 22, 30, span(11, 0, 22, 30), span(22, 0, 22, 30)],
  ['starting', 21, 30, span(11, 0, 22, 0), span(21, 30, 22, 0)],
  ['starting', 9, 0, span(11, 0, 0, 0), span(0, 0, 0, 0)],
  ['ending', 10, 0, span(11, 0, 22, 0), span(11, 0, 11, 30)],
  ['ending', 23, 0, span(23, 30, 26, 0), span(23, 30, 24, 0)],
  ['ending', 26, 0, span(11, 0, 22, 0), span(11, 0, 26, 0)],
] as const)('a %s time of %i:%i keeps at least half an hour', (edge, hour, minute, from, to) => {
  expect(moveEdge(from, edge, hour, minute)).toEqual(to);
});

type Type = WeeklyHolidayRecord['type'];
test.each<[type: Type, none: Type, weekly: Type, monthly: Type, irregular: Type]>([
  ['none', 'unknown', 'weekly', 'monthly', 'irregular'],
  ['weekly', 'none', 'unknown', 'weekly_monthly', 'irregular'],
  ['monthly', 'none', 'weekly_monthly', 'unknown', 'irregular'],
  ['weekly_monthly', 'none', 'monthly', 'weekly', 'irregular'],
  ['irregular', 'none', 'weekly', 'monthly', 'unknown'],
  ['unknown', 'none', 'weekly', 'monthly', 'irregular'],
])('toggling each option of the closing type %s', (type, ...expected) => {
  const options = ['none', 'weekly', 'monthly', 'irregular'] as const;
  expect(options.map(option => toggleClosing(type, option))).toEqual(expected);
});

const closed = (type: Type, ...weeklyClosingWeekdays: 'sunday'[]): WeeklyHolidayRecord => ({
  ...sampleBusinessHours().weeklyHoliday,
  type,
  weeklyClosingWeekdays,
});

async function openEditor(hours: Partial<BusinessHoursRecord>) {
  const stacks = await startStacks();
  server.requests = [];
  jest.mocked(showAlert).mockClear();
  const page = open(
    stacks,
    makeEditBusinessHoursPage({ placeEid: 'p1', refreshPlacePage: jest.fn() }),
  );
  const businessHours = sampleBusinessHours({ weeklyBusinessHours: [], ...hours });
  await server
    .take('businessHours')
    .respondWith({ places: { place: { timezoneOffset: 540, businessHours } } });
  return page;
}

test('each weekday has hours only once, and closing days have none', async () => {
  const page = await openEditor({ weeklyHoliday: closed('weekly', 'sunday') });
  const groups = () => page.state.businessHours.weeklyBusinessHours.map(formatDaysOfWeek);
  const steps: [step: () => void, groups: string[], alert?: string][] = [
    [page.addBusinessHour, ['월-토']],
    [page.addBusinessHour, ['월-토'], '추가할 수 있는 요일이 없습니다.'],
    [() => page.toggleWeekday(0, 'sunday'), ['월-토'], '주간휴무일로 지정된 요일입니다.'],
    [() => page.toggleWeekday(0, 'wednesday'), ['월-화, 목-토']],
    [() => void page.submit(), ['월-화, 목-토'], '영업시간이 입력되지 않은 요일이 있습니다.'],
    [page.addBusinessHour, ['월-화, 목-토', '수']],
    [() => page.toggleWeekday(0, 'wednesday'), ['월-화, 목-토', '수'], '이미 선택된 요일입니다.'],
    [() => page.toggleWeekday(1, 'wednesday'), ['월-화, 목-토', '수'], '마지막 요일입니다.'],
    [page.removeBusinessHour, ['월-화, 목-토', '수']], // those for public holidays go first
    [page.removeBusinessHour, ['월-화, 목-토']],
    [() => page.updateWeeklyHoliday(closed('weekly')), ['월-화, 목-토']],
    [() => page.updateWeeklyHoliday(closed('none')), []],
  ];
  for (const [step, expected, alert] of steps) {
    jest.mocked(showAlert).mockClear();
    step();
    expect(groups()).toEqual(expected);
    expect(alertTexts()).toBe(alert && `${alert} / `);
  }
  expect(server.waiting()).toBe(0);
});

test('closing days without a value are saved with the defaults that the page shows', () => {
  const update = jest.fn();
  const { weeklyHoliday } = sampleBusinessHours();
  makeEditWeeklyHolidayPage({ weeklyHoliday, update }).saveWithBack();
  expect(update).toHaveBeenCalledWith({
    type: 'none',
    weeklyClosingWeekdays: ['sunday'],
    monthlyClosingWeeks: ['first', 'third'],
    monthlyClosingWeekdays: ['monday'],
    other: null,
  });
});

const day = (month: number, date: number) => ({ year: 2024, month, day: date });

test('a vacation uses the time zone of the place', () => {
  jest.useFakeTimers({ now: new Date('2024-09-01T09:30:00Z') }); // in Honolulu it is still August
  const update = jest.fn();
  const until = (date: number) => ({ startingDate: day(8, 28), endingDate: day(8, date) });
  const openPage = (vacation: ReturnType<typeof until>) =>
    makeEditVacationPage({ vacation, timezoneOffset: -600, update });

  openPage(until(30)).saveWithBack();
  expect(update).toHaveBeenLastCalledWith(null);
  const running = until(31);
  const page = openPage(running);
  page.saveWithBack();
  expect(update.mock.lastCall).toEqual([running]);

  page.setVacationStartingDate(day(9, 3));
  expect(page.state.vacation).toEqual({ startingDate: day(9, 3), endingDate: day(9, 3) });
  expect(running).toEqual(until(31));
  page.toggleVacation();
  page.toggleVacation();
  expect(page.state.vacation).toEqual({ startingDate: day(8, 31), endingDate: day(8, 31) });
  jest.useRealTimers();
});
