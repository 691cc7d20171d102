/*
 * Checks that nearestDate first cuts a day to the length of its month and then keeps the result
 * within inclusive limits.
 */
import { nearestDate } from './calendarDates';
import type { CalendarDate } from './records';

const parts = (text: string) => {
  const [year = 0, month = 0, day = 0] = text.split('-').map(Number);
  return { year, month, day };
};
/**
 * Dates come out without leading zeros, so the table is written that way.
 */
const text = ({ year, month, day }: CalendarDate) => `${year}-${month}-${day}`;

test.each([
  ['2023-2-31', '2023-2-28'],
  ['2024-2-31', '2024-2-29'],
  ['2023-4-31', '2023-4-30'],
  ['2020-12-31', '2021-3-15'],
  ['2021-3-14', '2021-3-15'],
  ['2025-6-11', '2025-6-10'],
  ['2025-6-10', '2025-6-10'],
])('%s becomes %s', (selected, date) => {
  expect(text(nearestDate(parts(selected), parts('2021-3-15'), parts('2025-6-10')))).toBe(date);
});
