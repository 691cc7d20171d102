/*
 * Draws the cards on which a place's opening hours are edited, one per group of weekdays and one
 * for public holidays. Both exported views reduce to the same card, which shows a heading, a break
 * switch and one or two boxes with a start and an end time. Nothing here holds state: the hours
 * come in as props, and each press goes out through a callback that names the entry, the span and
 * the edge to change. The caller then has to pass new hours for the card to look different.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '../../ui/Icon';
import { hairline } from '../../ui/measures';
import { table } from '../../ui/styles/table';
import { Switch } from '../../ui/Switch';
import { Text } from '../../ui/Text';
import { color, size, typography } from '../../ui/theme';
import { Touchable } from '../../ui/Touchable';
import type { Weekday } from '../../util/apiTypes';
import { formatDaysOfWeek } from '../../util/businessHoursTexts';
import { formatTime } from '../../util/dateTexts';
import type {
  BusinessHourEntry,
  HoursOfDay,
  TimeSpan,
  WeeklyHolidayRecord,
} from '../../util/records';
import { weeklyClosingDays } from './closingDays';
import type { EntryIndex } from './makeEditBusinessHoursPage';
import type { Edge } from './timeSpans';
import { filled, outlined, WeekdayButtons } from './WeekdayButtons';

/**
 * Both callbacks take the index first, so one pair of functions can serve every card.
 */
interface Changes {
  toggleBreakTime: (index: EntryIndex, hasBreak: boolean) => void;
  /**
   * `name` picks the span and `edge` the end of it: pressing the closing time of the first card
   * calls showSelectTime(0, 'openTime', 'ending').
   */
  showSelectTime: (index: EntryIndex, name: keyof HoursOfDay, edge: Edge) => void;
}

interface WeeklyProps extends Changes {
  index: number;
  businessHour: BusinessHourEntry;
  weeklyHoliday: WeeklyHolidayRecord;
  toggleWeekday: (index: number, day: Weekday) => void;
}

/** The opening hours for some weekdays. */
export function WeeklyBusinessHourView(props: WeeklyProps) {
  // What remains in `changes` is just the two callbacks of Changes, which pass through to the card
  // untouched. A prop added to WeeklyProps but not picked out here would reach HoursCard as well.
  const { index, businessHour, weeklyHoliday, toggleWeekday, ...changes } = props;
  const closed = weeklyClosingDays(weeklyHoliday);
  const { daysOfWeek } = businessHour;
  return (
    <HoursCard
      index={index}
      title={formatDaysOfWeek(businessHour)}
      hours={businessHour}
      {...changes}
    >
      <WeekdayButtons
        isOn={day => daysOfWeek[day]}
        colorsOf={day => {
          // The order matters: a day that has hours in this entry is orange even if it is also a
          // closing day. Gray marks a closing day without hours here, but its button still calls
          // toggleWeekday, so refusing the press is left to the page.
          if (daysOfWeek[day]) return filled(color.orange500);
          return closed.includes(day) ? filled(color.gray400) : outlined(color.orange300);
        }}
        onPress={day => toggleWeekday(index, day)}
      />
    </HoursCard>
  );
}

/** The opening hours for public holidays. */
export const HolidayBusinessHourView = ({
  businessHour,
  ...changes
}: Changes & { businessHour: HoursOfDay }) => (
  <HoursCard index={null} title="공휴일" hours={businessHour} {...changes} />
);

interface CardProps extends Changes {
  /**
   * Null stands for the public holiday hours, which are a single record outside the weekly list.
   * It must not be mixed up with 0, the first weekly entry.
   */
  index: EntryIndex;
  title: string;
  hours: HoursOfDay;
  children?: ReactNode;
}

/**
 * The children sit between the heading and the times, which is where the weekday buttons go; the
 * holiday card passes none.
 */
function HoursCard({ index, title, hours, toggleBreakTime, showSelectTime, children }: CardProps) {
  // A null breakTime means that there is no break. It turns the switch off and leaves out the
  // second box, so the two cannot disagree.
  const { openTime, breakTime } = hours;
  return (
    <View style={[table.sectionBlock, styles.card]}>
      <View style={styles.header}>
        <Text style={[typography.titlePrimary, styles.title]}>{title}</Text>
        <Text style={styles.switchLabel} allowFontScaling={false}>
          Break Time
        </Text>
        <Switch
          aria-label={`${title} Break Time`}
          isOn={breakTime !== null}
          onChange={isOn => toggleBreakTime(index, isOn)}
        />
      </View>
      {children}
      <TimeBox
        span={openTime}
        labels={['오픈', '마감']}
        onPress={edge => showSelectTime(index, 'openTime', edge)}
      />
      {breakTime && (
        <TimeBox
          title="Break Time"
          span={breakTime}
          labels={['시작', '끝']}
          onPress={edge => showSelectTime(index, 'breakTime', edge)}
        />
      )}
    </View>
  );
}

interface TimeBoxProps {
  title?: string;
  span: TimeSpan;
  labels: [start: string, end: string];
  onPress: (edge: Edge) => void;
}

function TimeBox({ title, span, labels: [start, end], onPress }: TimeBoxProps) {
  // Called as a function and not used as a component, because a component type created in each
  // render would make React remount both halves every time.
  const half = (edge: Edge, label: string) => (
    <Touchable style={styles.half} onPress={() => onPress(edge)}>
      {title !== undefined && (
        <Text style={styles.boxTitle} allowFontScaling={false}>
          {title}
        </Text>
      )}
      <View style={styles.edge}>
        <Text style={styles.label} allowFontScaling={false}>
          {label}
        </Text>
        <Text style={styles.time} allowFontScaling={false}>
          {formatTime(span[`${edge}Hour`], span[`${edge}Minute`])}
        </Text>
        <Icon name="navigation/more_down" size={14} color={color.gray600} />
      </View>
    </Touchable>
  );
  // The edge names are also the prefixes of the span's fields: 'starting' reads startingHour and
  // startingMinute, 'ending' reads endingHour and endingMinute. Renaming either side breaks the
  // lookup.
  return (
    <View style={styles.box}>
      {half('starting', start)}
      <View style={styles.line} />
      {half('ending', end)}
    </View>
  );
}

/**
 * The title takes all the free width, which pushes the break label and its switch to the right end
 * of the header.
 */
const styles = StyleSheet.create({
  card: {
    marginBottom: size.blockVerticalMargin,
    paddingTop: 16,
    paddingBottom: size.cardVerticalPadding,
    paddingHorizontal: size.pageHorizontalPadding,
  },
  header: { flexDirection: 'row', alignItems: 'center', marginBottom: 8 },
  title: { flex: 1 },
  switchLabel: { ...typography.subSecondary, marginRight: 8, color: color.gray700 },
  box: {
    flexDirection: 'row',
    marginTop: 8,
    borderRadius: 8,
    borderWidth: hairline,
    borderColor: color.gray400,
  },
  line: { width: hairline, backgroundColor: color.gray400 },
  half: { flex: 1, justifyContent: 'center', minHeight: 64, paddingHorizontal: 12 },
  edge: { flexDirection: 'row', alignItems: 'center' },
  boxTitle: { ...typography.subSecondary, color: color.gray600 },
  label: { ...typography.bodySecondary, color: color.gray700 },
  time: {
    ...typography.headingSecondary,
    flex: 1,
    marginRight: 2,
    color: color.gray800,
    textAlign: 'right',
  },
});
