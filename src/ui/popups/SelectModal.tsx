import { useRef } from 'react';
import { color } from '../theme';
import type { PickerHandle, PickerOption, PickerValue } from './CustomPicker';
import { PickerSheet } from './PickerSheet';
import { ValueWheel } from './wheels';

type Props<Value> = {
  title?: string | undefined;
  options: PickerOption<Value>[];
  /** The initial value. Defaults to the first option. */
  selected?: Value | null | undefined;
  select: (value: Value) => void;
  close: () => void;
};

/** A sheet with a wheel for selecting one option. */
export function SelectModal<Value extends PickerValue>(props: Props<Value>) {
  const { title, options, selected, select, close } = props;
  const wheel = useRef<PickerHandle<Value>>(null);
  return (
    <PickerSheet
      title={title}
      close={close}
      done={() => select((wheel.current?.stop() ?? null) as Value)} // null only without options
      pressedColor={color.gray300}
    >
      <ValueWheel
        ref={wheel}
        label={title}
        options={options}
        selectedValue={selected ?? undefined}
      />
    </PickerSheet>
  );
}
