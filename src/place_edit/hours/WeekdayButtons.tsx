/*
 * Draws the seven weekdays as round buttons in one row. The row keeps no state: the caller decides
 * for each day whether it is on, how it looks and what a press does.
 */
import { StyleSheet, View } from 'react-native';
import { contentWidth, hairline } from '../../ui/measures';
import { Text } from '../../ui/Text';
import { color, typography } from '../../ui/theme';
import { Touchable } from '../../ui/Touchable';
import type { Weekday } from '../../util/apiTypes';
import { weekdayLetters, weekdays } from '../../util/businessHoursTexts';

interface Colors {
  fill: string;
  line: string;
  letter: string;
}
export const filled = (fill: string): Colors => ({
  fill,
  line: fill,
  letter: color.background,
});
/**
 * The reverse of `filled`: here the colour goes to the border and the letter.
 */
export const outlined = (line: string): Colors => ({
  fill: color.background,
  line,
  letter: line,
});

interface Props {
  isOn: (day: Weekday) => boolean;
  /**
   * Separate from isOn, since colour can say more than on or off: a closing day may be filled with
   * gray and yet be unchecked for screen readers.
   */
  colorsOf: (day: Weekday) => Colors;
  onPress: (day: Weekday) => void;
}

/** A row of toggle buttons for the weekdays. */
export const WeekdayButtons = ({ isOn, colorsOf, onPress }: Props) => (
  <View style={styles.days}>
    {weekdays.map(day => {
      const { fill, line, letter } = colorsOf(day);
      return (
        <Touchable
          key={day}
          role="checkbox"
          aria-checked={isOn(day)}
          aria-label={`${weekdayLetters[day]}요일`}
          hitSlop={6}
          style={[styles.day, { backgroundColor: fill, borderColor: line }]}
          onPress={() => onPress(day)}
        >
          <Text style={[typography.titleSecondary, { color: letter }]} allowFontScaling={false}>
            {weekdayLetters[day]}
          </Text>
        </Touchable>
      );
    })}
  </View>
);

/**
 * A seventh of the width less a gap of 12, at most 64: a width of 364 gives 52 - 12 = 40, and the
 * limit is reached at 532. The hitSlop of 6 on both sides fills that gap. It is computed once,
 * when the module loads.
 */
const side = Math.min(contentWidth / 7 - 12, 64);
const styles = StyleSheet.create({
  days: {
    flexDirection: 'row',
    justifyContent: 'space-around',
    paddingTop: 12,
    paddingBottom: 20,
  },
  day: {
    alignItems: 'center',
    justifyContent: 'center',
    width: side,
    height: side,
    borderRadius: side / 2,
    borderWidth: hairline,
  },
});
