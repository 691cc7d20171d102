import { useImperativeHandle, useRef } from 'react';
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { nearestDate } from '../../util/calendarDates';
import type { CalendarDate } from '../../util/records';
import { CustomPicker } from './CustomPicker';
import type { PickerHandle } from './CustomPicker';

export type DatePickerHandle = {
  /** Stops the wheels, and tells the date that they show. */
  stop: () => CalendarDate;
};

type Props = {
  date: CalendarDate;
  minimumDate: CalendarDate;
  maximumDate: CalendarDate;
  ref?: Ref<DatePickerHandle>;
};

/** Three wheels for a date; they turn on to the nearest one that exists and is allowed. */
export function CustomDatePicker({ date, minimumDate, maximumDate, ref }: Props) {
  const current = useRef(date);
  const year = useRef<PickerHandle<number>>(null);
  const month = useRef<PickerHandle<number>>(null);
  const day = useRef<PickerHandle<number>>(null);

  function change(part: Partial<CalendarDate>) {
    const next = nearestDate({ ...current.current, ...part }, minimumDate, maximumDate);
    current.current = next;
    year.current?.setValue(next.year);
    month.current?.setValue(next.month);
    day.current?.setValue(next.day);
  }

  useImperativeHandle(ref, () => ({
    stop() {
      // A wheel that stops reports its row, which can turn the others.
      for (const wheel of [year, month, day]) wheel.current?.stop();
      return current.current;
    },
  }));

  return (
    <View style={styles.wheels}>
      <CustomPicker
        ref={year}
        label="연도"
        options={numbers(minimumDate.year, maximumDate.year, '년')}
        selectedValue={date.year}
        onValueChange={value => change({ year: value })}
      />
      <CustomPicker
        ref={month}
        label="월"
        options={numbers(1, 12, '월')}
        selectedValue={date.month}
        onValueChange={value => change({ month: value })}
      />
      <CustomPicker
        ref={day}
        label="일"
        options={numbers(1, 31, '일')}
        selectedValue={date.day}
        onValueChange={value => change({ day: value })}
      />
    </View>
  );
}

function numbers(first: number, last: number, unit: string) {
  return Array.from({ length: last - first + 1 }, (_, index) => ({
    value: first + index,
    label: `${first + index}${unit}`,
  }));
}

const styles = StyleSheet.create({
  wheels: { flexDirection: 'row', gap: 8 },
});
