/*
 * Keeps three wheels on one valid date. A wheel that settles reports its value to `update`, which
 * corrects the whole date and sends it back to all three wheels. The current date lives in a ref,
 * not in state, so the parent learns of it only by calling `stop` on the handle.
 */
import { useImperativeHandle, useRef } from 'react';
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { nearestDate } from '../../util/calendarDates';
import type { CalendarDate } from '../../util/records';
import { CustomPicker } from './CustomPicker';
import type { PickerHandle } from './CustomPicker';

export type DatePickerHandle = {
  /** Stops the wheels and returns the date that they show. */
  stop: () => CalendarDate;
};

type Props = {
  date: CalendarDate;
  minimumDate: CalendarDate;
  maximumDate: CalendarDate;
  ref?: Ref<DatePickerHandle>;
};

/** Three wheels for a date. They move on to the nearest date that exists and is within the limits. */
export function CustomDatePicker({ date, minimumDate, maximumDate, ref }: Props) {
  // Only the first `date` counts. The wheels keep their own values too, so a later prop moves
  // nothing.
  const shownDate = useRef(date);
  const year = useRef<PickerHandle<number>>(null);
  const month = useRef<PickerHandle<number>>(null);
  const day = useRef<PickerHandle<number>>(null);

  function update(changes: Partial<CalendarDate>) {
    // With 31 January shown, turning the month wheel to 2 asks for 31 February, which
    // `nearestDate` replaces.
    const next = nearestDate({ ...shownDate.current, ...changes }, minimumDate, maximumDate);
    shownDate.current = next;
    // `setValue` does not report back, so this cannot loop. The wheel that was turned is set as
    // well, because the limits may have changed its value.
    year.current?.setValue(next.year);
    month.current?.setValue(next.month);
    day.current?.setValue(next.day);
  }

  useImperativeHandle(ref, () => ({
    stop() {
      // A wheel that stops reports its value, which can move the other wheels.
      for (const wheel of [year, month, day]) wheel.current?.stop();
      // Read after the loop, as each `stop` can run `update` before it returns.
      return shownDate.current;
    },
  }));

  return (
    <View style={styles.wheels}>
      <CustomPicker
        ref={year}
        label="연도"
        options={numbers(minimumDate.year, maximumDate.year, '년')}
        selectedValue={date.year}
        onValueChange={value => update({ year: value })}
      />
      <CustomPicker
        ref={month}
        label="월"
        options={numbers(1, 12, '월')}
        selectedValue={date.month}
        onValueChange={value => update({ month: value })}
      />
      <CustomPicker
        ref={day}
        label="일"
        options={numbers(1, 31, '일')}
        selectedValue={date.day}
        onValueChange={value => update({ day: value })}
      />
    </View>
  );
}

/**
 * Both ends are included: 1 to 12 gives 12 - 1 + 1 = 12 options.
 */
function numbers(first: number, last: number, unit: string) {
  return Array.from({ length: last - first + 1 }, (_, index) => ({
    value: first + index,
    label: `${first + index}${unit}`,
  }));
}

const styles = StyleSheet.create({
  wheels: { flexDirection: 'row', gap: 8 },
});
