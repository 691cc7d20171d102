import DateTimePicker from '@react-native-community/datetimepicker';
import { Picker } from '@react-native-picker/picker';
import { useImperativeHandle, useState } from 'react';
import type { ComponentProps } from 'react';
import { fromDate, toDate } from '../../util/calendarDates';
import type { CustomDatePicker } from './CustomDatePicker';
import type { CustomPicker, PickerValue } from './CustomPicker';

/** The iPhone's own wheel. It has no way to stop it: a turning one tells where it last rested. */
export function ValueWheel<Value extends PickerValue>(
  props: ComponentProps<typeof CustomPicker<Value>>,
) {
  const { options, selectedValue, label, ref } = props;
  const [value, setValue] = useState(
    () => (options.find(option => option.value === selectedValue) ?? options[0])?.value,
  );
  useImperativeHandle(ref, () => ({ setValue, stop: () => value }));
  return (
    <Picker aria-label={label} selectedValue={value} onValueChange={setValue}>
      {options.map(option => (
        <Picker.Item
          key={`${option.value} ${option.label}`}
          label={option.label}
          value={option.value}
        />
      ))}
    </Picker>
  );
}

export function DateWheels(props: ComponentProps<typeof CustomDatePicker>) {
  const { date, minimumDate, maximumDate, ref } = props;
  const [value, setValue] = useState(() => toDate(date));
  useImperativeHandle(ref, () => ({ stop: () => fromDate(value) }));
  return (
    <DateTimePicker
      mode="date"
      display="spinner"
      locale="ko-KR"
      themeVariant="light"
      value={value}
      minimumDate={toDate(minimumDate)}
      maximumDate={toDate(maximumDate)}
      onValueChange={(_event, chosen) => setValue(chosen)}
    />
  );
}
