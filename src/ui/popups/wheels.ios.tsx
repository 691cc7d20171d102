import DateTimePicker from '@react-native-community/datetimepicker';
import NativeWheel from '@react-native-picker/picker/js/RNCPickerNativeComponent';
import { useImperativeHandle, useRef } from 'react';
import type { ComponentProps, Ref } from 'react';
import { StyleSheet } from 'react-native';
import { fromDate, toDate } from '../../util/calendarDates';
import type { CustomDatePicker } from './CustomDatePicker';
import type { CustomPicker, PickerHandle, PickerValue } from './CustomPicker';

// The iPhone's own wheels. They have no way to stop them: a turning one tells where it last rested. What they
// tell is never drawn: the package would load the wheel anew each time, and a finger that comes down on it just
// then ends the app.

type WheelProps<Value extends PickerValue> = Omit<
  ComponentProps<typeof CustomPicker<Value>>,
  'ref'
> & { ref?: Ref<Pick<PickerHandle<Value>, 'stop'>> };

export function ValueWheel<Value extends PickerValue>(props: WheelProps<Value>) {
  const { options, selectedValue, ref } = props;
  const first = Math.max(
    0,
    options.findIndex(option => option.value === selectedValue),
  );
  const row = useRef(first);
  useImperativeHandle(ref, () => ({ stop: () => options[row.current]?.value }));
  return (
    <NativeWheel
      style={styles.wheel}
      items={options}
      selectedIndex={first}
      numberOfLines={1}
      onChange={event => {
        row.current = event.nativeEvent.newIndex;
      }}
    />
  );
}

export function DateWheels(props: ComponentProps<typeof CustomDatePicker>) {
  const { date, minimumDate, maximumDate, ref } = props;
  const chosen = useRef(date);
  useImperativeHandle(ref, () => ({ stop: () => chosen.current }));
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
        chosen.current = fromDate(next);
      }}
    />
  );
}

const styles = StyleSheet.create({
  wheel: { height: 216 },
  /** By themselves they are narrower than the sheet, and stand at its left edge. */
  dateWheels: { alignSelf: 'center', minWidth: '100%' },
});
