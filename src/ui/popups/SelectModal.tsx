import { useRef } from 'react';
import { color } from '../theme';
import { useAnswerOnce } from './BottomSheet';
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
  const answer = useAnswerOnce(close);

  function done() {
    // Only an empty list has no value to tell.
    const value = (wheel.current?.stop() ?? null) as Value;
    answer(() => select(value));
  }

  return (
    <PickerSheet title={title} close={() => answer()} done={done} pressedColor={color.gray300}>
      <ValueWheel
        ref={wheel}
        label={title}
        options={options}
        selectedValue={selected ?? undefined}
      />
    </PickerSheet>
  );
}
