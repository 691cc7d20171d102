import { useRef, useState } from 'react';
import { nearestDate, today } from '../../util/calendarDates';
import type { CalendarDate } from '../../util/records';
import { color } from '../theme';
import type { DatePickerHandle } from './CustomDatePicker';
import { PickerSheet } from './PickerSheet';
import { DateWheels } from './wheels';

type Props = {
  title: string;
  /** The initial date. Defaults to today. */
  selected?: CalendarDate | null | undefined;
  minimumDate: CalendarDate;
  maximumDate: CalendarDate;
  select: (date: CalendarDate) => void;
  close: () => void;
};

/** A sheet with wheels for selecting a date. */
export function SelectDateModal(props: Props) {
  const { title, selected, minimumDate, maximumDate, select, close } = props;
  const [date] = useState(() => nearestDate(selected ?? today(), minimumDate, maximumDate));
  const wheels = useRef<DatePickerHandle>(null);

  return (
    <PickerSheet
      title={title}
      close={close}
      done={() => select(wheels.current?.stop() ?? date)}
      pressedColor={color.orange300}
    >
      <DateWheels ref={wheels} date={date} minimumDate={minimumDate} maximumDate={maximumDate} />
    </PickerSheet>
  );
}
