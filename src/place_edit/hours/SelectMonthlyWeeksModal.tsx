/*
 * Shows a sheet with one checkbox line per week of the month. The choice is held by
 * useLimitedSelection while the sheet is open and goes to `select` only when the sheet is
 * confirmed, so closing it otherwise changes nothing for the caller.
 */
import { StyleSheet } from 'react-native';
import { fixFontWeight } from '../../ui/fixFontWeight';
import { PickerSheet } from '../../ui/popups/PickerSheet';
import { Text } from '../../ui/Text';
import { color, typography } from '../../ui/theme';
import { Touchable } from '../../ui/Touchable';
import type { WeekOfMonth } from '../../util/apiTypes';
import { weeksOfMonth, weekTexts } from '../../util/businessHoursTexts';
import { useLimitedSelection } from './useLimitedSelection';

interface Props {
  selected: readonly WeekOfMonth[];
  select: (weeks: WeekOfMonth[]) => void;
  close: () => void;
}

/**
 * Shared by the hook, the check before confirming and the dimming, so that all three follow the
 * same limit.
 */
const MAX_SELECTED = 4;

/** Selects the weeks of a month in which a place closes. */
export function SelectMonthlyWeeksModal({ selected, select, close }: Props) {
  const { chosen: weeks, toggle } = useLimitedSelection(weeksOfMonth, selected, MAX_SELECTED);
  // One to four weeks are accepted. The upper bound also covers a selection that arrives with more
  // than four.
  const isReady = weeks.length > 0 && weeks.length <= MAX_SELECTED;
  return (
    <PickerSheet
      title="쉬는 주"
      close={close}
      done={() => select(weeks)}
      missing={isReady ? undefined : '쉬는 주를 하나 이상 선택해 주세요.'}
    >
      {weeksOfMonth.map(week => {
        const isChosen = weeks.includes(week);
        // With four weeks chosen the others are dimmed, while the chosen ones stay bright because
        // they can still be unticked. Dimmed lines keep their handler, so holding to the limit is
        // up to `toggle`.
        const isSelectable = isChosen || weeks.length < MAX_SELECTED;
        return (
          <Touchable
            key={week}
            role="checkbox"
            aria-checked={isChosen}
            style={styles.row}
            onPress={() => toggle(week)}
          >
            <Text
              style={[styles.week, isChosen && styles.chosen, !isSelectable && styles.disabled]}
            >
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
  disabled: { color: color.gray400 },
});
