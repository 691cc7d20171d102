import { nodeIndex } from '../core/nodeIndex';
import { SelectDateModal } from '../ui/popups/SelectDateModal';
import { fromDate, toDate, today } from '../util/calendarDates';
import type { CalendarDate } from '../util/records';

/** Somebody born on 29 February has their birthday on 1 March where there is none. */
function yearsAgo(years: number): CalendarDate {
  const { year, month, day } = today();
  return fromDate(toDate({ year: year - years, month, day }));
}

/** Users are at least fourteen. */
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
