import DateTimePicker from '@react-native-community/datetimepicker';
import NativeWheel from '@react-native-picker/picker/js/RNCPickerNativeComponent';
import { useImperativeHandle, useRef } from 'react';
import type { ComponentProps, Ref } from 'react';
import { StyleSheet } from 'react-native';
import { fromDate, toDate } from '../../util/calendarDates';
import type { CustomDatePicker } from './CustomDatePicker';
import type { CustomPicker, PickerHandle, PickerValue } from './CustomPicker';

// The native wheels of iOS. They cannot be stopped: while a wheel is moving, `stop` returns the
// value at which it last rested. Their values are kept in refs, because a re-render with a new
// value would make the package reload the wheel, and a touch at that moment crashes the app.

type WheelProps<Value extends PickerValue> = Omit<
  ComponentProps<typeof CustomPicker<Value>>,
  'ref'
> & { ref?: Ref<Pick<PickerHandle<Value>, 'stop'>> };

export function ValueWheel<Value extends PickerValue>(props: WheelProps<Value>) {
  const { options, selectedValue, ref } = props;
  const initialIndex = Math.max(
    0,
    options.findIndex(option => option.value === selectedValue),
  );
  const row = useRef(initialIndex);
  useImperativeHandle(ref, () => ({ stop: () => options[row.current]?.value }));
  return (
    <NativeWheel
      style={styles.wheel}
      items={options}
      selectedIndex={initialIndex}
      numberOfLines={1}
      onChange={event => {
        row.current = event.nativeEvent.newIndex;
      }}
    />
  );
}

export function DateWheels(props: ComponentProps<typeof CustomDatePicker>) {
  const { date, minimumDate, maximumDate, ref } = props;
  const selectedDate = useRef(date);
  useImperativeHandle(ref, () => ({ stop: () => selectedDate.current }));
  return (
    <DateTimePicker
      style={[styles.wheel, styles.dateWheels]}
      mode="date"
      display="spinner"
      locale="ko-KR"
      themeVariant="light"
      value={toDate(date)}
      minimumDate={toDate(minimumDate)}
      maximumDate={toDate(maximumDate)}
      onValueChange={(_event, next) => {
        selectedDate.current = fromDate(next);
      }}
    />
  );
}

const styles = StyleSheet.create({
  wheel: { height: 216 },
  /** By default the wheels are narrower than the sheet, and aligned to its left edge. */
  dateWheels: { alignSelf: 'center', minWidth: '100%' },
});
