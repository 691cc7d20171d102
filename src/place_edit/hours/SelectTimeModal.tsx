/*
 * Shows a sheet with one wheel for hours and one for minutes. The wheels keep their own positions,
 * and these are read through refs only when the sheet is confirmed, then passed to `update`
 * together.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PickerHandle } from '../../ui/popups/CustomPicker';
import { PickerSheet } from '../../ui/popups/PickerSheet';
import { ValueWheel } from '../../ui/popups/wheels';

interface Props {
  title: string;
  /** The initial time. */
  hour: number;
  minute: number;
  /** Adds the hours until noon of the next day. For example, 26 is 2 a.m. */
  showTomorrow: boolean;
  update: (hour: number, minute: number) => void;
  close: () => void;
}

/**
 * Covers 0 to 36, where the value is also the index. 24 is still labelled '24시', 25 becomes '익일
 * 1시' and 36 '익일 12시'.
 */
const hours = Array.from({ length: 37 }, (_, value) => ({
  value,
  label: value > 24 ? `익일 ${value - 24}시` : `${value}시`,
}));
const minutes = [0, 30].map(value => ({ value, label: `${value}분` }));

/** Selects a time on two wheels. */
export function SelectTimeModal(props: Props) {
  const { title, hour, minute, showTomorrow, update, close } = props;
  const hourWheel = useRef<PickerHandle<number>>(null);
  const minuteWheel = useRef<PickerHandle<number>>(null);
  // The ?? keeps a chosen 0, as in 0:00, which || would replace with the initial value.
  const done = () =>
    update(hourWheel.current?.stop() ?? hour, minuteWheel.current?.stop() ?? minute);
  // Without showTomorrow the slice leaves 0 to 23, so 24 is not offered either.
  return (
    <PickerSheet title={title} close={close} done={done}>
      <View style={styles.wheels}>
        <View style={styles.wheel}>
          <ValueWheel
            ref={hourWheel}
            label="시"
            options={showTomorrow ? hours : hours.slice(0, 24)}
            selectedValue={hour}
          />
        </View>
        <View style={styles.wheel}>
          <ValueWheel ref={minuteWheel} label="분" options={minutes} selectedValue={minute} />
        </View>
      </View>
    </PickerSheet>
  );
}

const styles = StyleSheet.create({
  wheels: { flexDirection: 'row', gap: 8 },
  wheel: { flex: 1 },
});
