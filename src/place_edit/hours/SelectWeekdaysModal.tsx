import { useState } from 'react';
import { useAnswerOnce } from '../../ui/popups/BottomSheet';
import { showNotice } from '../../ui/popups/notice';
import { PickerSheet } from '../../ui/popups/PickerSheet';
import { color } from '../../ui/theme';
import { weekdays } from '../../util/businessHoursTexts';
import type { Weekday } from '../../util/questions';
import { filled, outlined, WeekdayButtons } from './WeekdayButtons';

interface Props {
  selected: readonly Weekday[];
  select: (days: Weekday[]) => void;
  close: () => void;
}

/** A place that closes on all seven is not closed on weekdays, but for good. */
const MOST = 6;

/** Chooses the days on which a place closes. */
export function SelectWeekdaysModal({ selected, select, close }: Props) {
  const [days, setDays] = useState(() => weekdays.filter(day => selected.includes(day)));
  const answer = useAnswerOnce(close);

  function toggle(day: Weekday) {
    if (days.includes(day)) setDays(days.filter(one => one !== day));
    else if (days.length < MOST) setDays(weekdays.filter(one => one === day || days.includes(one)));
  }
  function done() {
    if (days.length > 0) answer(() => select(days));
    else showNotice('', '요일을 하나 이상 선택해야 합니다.');
  }

  return (
    <PickerSheet
      title="쉬는 요일"
      close={() => answer()}
      done={done}
      isReady={days.length > 0}
      pressedColor={color.orange400}
    >
      <WeekdayButtons
        isOn={day => days.includes(day)}
        look={day => {
          if (days.includes(day)) return filled(color.onDelete);
          return outlined(days.length < MOST ? color.gray600 : color.gray300);
        }}
        press={toggle}
      />
    </PickerSheet>
  );
}
