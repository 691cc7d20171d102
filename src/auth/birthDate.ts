import { nodeIndex } from '../core/nodeIndex';
import { SelectDateModal } from '../ui/popups/SelectDateModal';
import { fromDate, toDate, today } from '../util/calendarDates';
import type { CalendarDate } from '../util/records';

/** In years without 29 February, this is 1 March. */
function yearsAgo(years: number): CalendarDate {
  const { year, month, day } = today();
  return fromDate(toDate({ year: year - years, month, day }));
}

/** Opens a date picker. Users must be at least fourteen. */
export function selectBirthDate(
  selected: CalendarDate | null,
  select: (birthDate: CalendarDate) => void,
): void {
  nodeIndex.modal.openModalWithComponent(SelectDateModal, {
    title: '생년월일',
    selected: selected ?? yearsAgo(20),
    minimumDate: yearsAgo(100),
    maximumDate: yearsAgo(14),
    select,
  });
}

export const birthDateText = ({ year, month, day }: CalendarDate) =>
  `${year}년 ${month}월 ${day}일`;
