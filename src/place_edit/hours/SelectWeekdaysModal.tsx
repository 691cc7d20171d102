/*
 * Shows a sheet for choosing one to six weekdays. useLimitedSelection holds the choice until the
 * sheet is confirmed, and WeekdayButtons draws it; with no day chosen, the sheet gets a message
 * instead.
 */
import { PickerSheet } from '../../ui/popups/PickerSheet';
import { color } from '../../ui/theme';
import type { Weekday } from '../../util/apiTypes';
import { weekdays } from '../../util/businessHoursTexts';
import { useLimitedSelection } from './useLimitedSelection';
import { filled, outlined, WeekdayButtons } from './WeekdayButtons';

interface Props {
  selected: readonly Weekday[];
  select: (days: Weekday[]) => void;
  close: () => void;
}

/** A place that closes on all seven days would be permanently closed. */
const MAX_SELECTED = 6;

/** Selects the weekdays on which a place closes. */
export function SelectWeekdaysModal({ selected, select, close }: Props) {
  const { chosen: days, toggle } = useLimitedSelection(weekdays, selected, MAX_SELECTED);
  return (
    <PickerSheet
      title="쉬는 요일"
      close={close}
      done={() => select(days)}
      missing={days.length === 0 ? '요일을 하나 이상 선택해야 합니다.' : undefined}
    >
      <WeekdayButtons
        isOn={day => days.includes(day)}
        colorsOf={day => {
          // Chosen days are tested first, so they keep their full colour at the limit. Once six
          // are chosen, the seventh gets a paler outline as a hint, but its press still goes to
          // `toggle`.
          if (days.includes(day)) return filled(color.onDelete);
          return outlined(days.length < MAX_SELECTED ? color.gray600 : color.gray300);
        }}
        onPress={toggle}
      />
    </PickerSheet>
  );
}
