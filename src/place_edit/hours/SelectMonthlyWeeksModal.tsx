import { StyleSheet } from 'react-native';
import { fixFontWeight } from '../../ui/fixFontWeight';
import { PickerSheet } from '../../ui/popups/PickerSheet';
import { Text } from '../../ui/Text';
import { color, typography } from '../../ui/theme';
import { Touchable } from '../../ui/Touchable';
import type { WeekOfMonth } from '../../util/apiTypes';
import { weeksOfMonth, weekTexts } from '../../util/businessHoursTexts';
import { useSomeOf } from './useSomeOf';

interface Props {
  selected: readonly WeekOfMonth[];
  select: (weeks: WeekOfMonth[]) => void;
  close: () => void;
}

const MOST = 4;

/** Chooses the weeks of a month in which a place closes. */
export function SelectMonthlyWeeksModal({ selected, select, close }: Props) {
  const { chosen: weeks, toggle } = useSomeOf(weeksOfMonth, selected, MOST);
  const isReady = weeks.length > 0 && weeks.length <= MOST;
  return (
    <PickerSheet
      title="쉬는 주"
      close={close}
      done={() => select(weeks)}
      missing={isReady ? undefined : '쉬는 주를 하나 이상 선택해 주세요.'}
    >
      {weeksOfMonth.map(week => {
        const isChosen = weeks.includes(week);
        const isLeft = isChosen || weeks.length < MOST;
        return (
          <Touchable
            key={week}
            role="checkbox"
            aria-checked={isChosen}
            style={styles.row}
            onPress={() => toggle(week)}
          >
            <Text style={[styles.week, isChosen && styles.chosen, !isLeft && styles.beyond]}>
              {weekTexts[week]}주
            </Text>
          </Touchable>
        );
      })}
    </PickerSheet>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', paddingVertical: 12 },
  week: { ...typography.body, ...fixFontWeight('500'), color: color.gray700 },
  chosen: { ...fixFontWeight('700'), color: color.orange500 },
  beyond: { color: color.gray400 },
});
