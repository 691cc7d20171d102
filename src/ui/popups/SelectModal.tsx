import { useRef } from 'react';
import { color } from '../theme';
import type { PickerHandle, PickerOption, PickerValue } from './CustomPicker';
import { PickerSheet } from './PickerSheet';
import { ValueWheel } from './wheels';

type Props<Value> = {
  title?: string | undefined;
  options: PickerOption<Value>[];
  /** Shown first; without it the first option. */
  selected?: Value | null | undefined;
  select: (value: Value) => void;
  close: () => void;
};

/** Chooses one of a list on a wheel. */
export function SelectModal<Value extends PickerValue>(props: Props<Value>) {
  const { title, options, selected, select, close } = props;
  const wheel = useRef<PickerHandle<Value>>(null);
  return (
    <PickerSheet
      title={title}
      close={close}
      done={() => select((wheel.current?.stop() ?? null) as Value)} // null from an empty list only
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
