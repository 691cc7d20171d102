/*
 * Edits the regular closing pattern of a place: none, by week, by month, both of these, or
 * irregular, together with a free note. The checkboxes change only the type, while the weekdays
 * and weeks are chosen in sheets and kept in fields of their own. Everything lives in the page
 * node until saveWithBack hands the whole state to `update`. The rules for combining types are in
 * closingDays, so the view only asks which rows are ticked.
 */
import { StyleSheet, View } from 'react-native';
import { createNode } from '../../core/createNode';
import { definePage } from '../../core/definePage';
import { nodeIndex } from '../../core/nodeIndex';
import { useNode } from '../../core/useNode';
import { CheckboxRow } from '../../ui/form/CheckboxRow';
import { FieldRow } from '../../ui/form/FieldRow';
import { Form } from '../../ui/form/Form';
import { Section } from '../../ui/form/Section';
import { Icon } from '../../ui/Icon';
import { table } from '../../ui/styles/table';
import { Text } from '../../ui/Text';
import { color } from '../../ui/theme';
import { Touchable } from '../../ui/Touchable';
import type { Weekday } from '../../util/apiTypes';
import { weekdayLetters, weekTexts } from '../../util/businessHoursTexts';
import type { WeeklyHolidayRecord } from '../../util/records';
import { subForm } from '../subForm';
import { closesMonthly, closesWeekly, toggleClosing } from './closingDays';
import type { ClosingOption } from './closingDays';
import { SelectMonthlyWeeksModal } from './SelectMonthlyWeeksModal';
import { SelectWeekdaysModal } from './SelectWeekdaysModal';

interface Props {
  weeklyHoliday: WeeklyHolidayRecord;
  /** Called with the values when the page closes. */
  update: (weeklyHoliday: WeeklyHolidayRecord) => void;
}

/**
 * Missing lists are filled with defaults, so that the dropdowns have something to show before any
 * choice. The defaults are saved as well, even if the type is 'none' and nothing was touched. An
 * empty list is kept as it is, since ?? replaces only null and undefined.
 */
export function makeEditWeeklyHolidayPage({ weeklyHoliday, update }: Props) {
  const { modal } = nodeIndex;
  return createNode({
    ...subForm,
    state: {
      ...weeklyHoliday,
      weeklyClosingWeekdays: weeklyHoliday.weeklyClosingWeekdays ?? ['sunday'],
      monthlyClosingWeeks: weeklyHoliday.monthlyClosingWeeks ?? ['first', 'third'],
      monthlyClosingWeekdays: weeklyHoliday.monthlyClosingWeekdays ?? ['monday'],
    },
    // Lists of unticked options are passed on too; the type tells which of them count.
    saveWithBack() {
      update(this.state);
    },

    // Weekly and monthly can be combined, while none and irregular replace whatever was set.
    // Toggling 'monthly' turns 'weekly' into 'weekly_monthly', toggling 'weekly' then leaves
    // 'monthly', and toggling the only ticked option gives 'unknown'.
    toggle(option: ClosingOption) {
      const type = toggleClosing(this.state.type, option);
      this.setState({ type });
      // Tests the new type, so the sheet opens when weekly closing is switched on but not when it
      // is switched off. The type is already set by then: if the sheet is closed without a choice,
      // the row stays ticked with its former weekdays.
      if (option === 'weekly' && closesWeekly(type)) this.showSelectWeeklyClosingWeekdays();
    },
    showSelectWeeklyClosingWeekdays() {
      modal.openModalWithComponent(SelectWeekdaysModal, {
        selected: this.state.weeklyClosingWeekdays,
        select: weeklyClosingWeekdays => this.setState({ weeklyClosingWeekdays }),
      });
    },
    showSelectMonthlyClosingWeeks() {
      modal.openModalWithComponent(SelectMonthlyWeeksModal, {
        selected: this.state.monthlyClosingWeeks,
        select: monthlyClosingWeeks => this.setState({ monthlyClosingWeeks }),
      });
    },
    // Uses the same sheet as the weekly choice but writes to the monthly field, so the two lists
    // of weekdays stay independent.
    showSelectMonthlyClosingWeekdays() {
      modal.openModalWithComponent(SelectWeekdaysModal, {
        selected: this.state.monthlyClosingWeekdays,
        select: monthlyClosingWeekdays => this.setState({ monthlyClosingWeekdays }),
      });
    },
  });
}

/**
 * Keeps the order of the list it gets and does not sort it.
 */
const letters = (days: readonly Weekday[]) => days.map(day => weekdayLetters[day]).join(', ');

function EditWeeklyHolidayView({ page }: { page: ReturnType<typeof makeEditWeeklyHolidayPage> }) {
  const holiday = useNode(page);
  const { type, weeklyClosingWeekdays, monthlyClosingWeeks, monthlyClosingWeekdays } = holiday;
  const isWeekly = closesWeekly(type);
  const isMonthly = closesMonthly(type);
  // The counter '주' is not part of this text: the view adds it once, after the last week.
  const weeks = monthlyClosingWeeks.map(week => weekTexts[week]).join('·');
  return (
    <Form title="정기 휴무일" onPressBack={page.done}>
      <Section>
        <CheckboxRow
          text="주간휴무 없음"
          isChecked={type === 'none'}
          onPress={() => page.toggle('none')}
        />
        <CheckboxRow text="매주" isChecked={isWeekly} onPress={() => page.toggle('weekly')}>
          <DropDown
            text={letters(weeklyClosingWeekdays)}
            isOn={isWeekly}
            choose={page.showSelectWeeklyClosingWeekdays}
          />
          <Text style={[table.plainText, !isWeekly && styles.off]}>요일</Text>
        </CheckboxRow>
        <CheckboxRow text="매월" isChecked={isMonthly} onPress={() => page.toggle('monthly')}>
          <DropDown
            text={`${weeks}주`}
            isOn={isMonthly}
            choose={page.showSelectMonthlyClosingWeeks}
          />
          <DropDown
            text={letters(monthlyClosingWeekdays)}
            isOn={isMonthly}
            choose={page.showSelectMonthlyClosingWeekdays}
          />
          <Text style={[table.plainText, !isMonthly && styles.off]}>요일</Text>
        </CheckboxRow>
        <CheckboxRow
          text="비정기 영업"
          isChecked={type === 'irregular'}
          onPress={() => page.toggle('irregular')}
        />
      </Section>
      <Section title="추가정보">
        <FieldRow
          value={holiday.other ?? ''}
          onChangeText={other => page.setState({ other })}
          placeholder="휴무일 및 영업시간 관련 특이사항"
          maxLength={100}
          autoCapitalize="sentences"
        />
      </Section>
    </Form>
  );
}

/**
 * The box shows a choice made elsewhere; it neither stores nor formats the value.
 */
interface DropDownProps {
  text: string;
  /** If false, a press toggles the row instead. */
  isOn: boolean;
  choose: () => void;
}

function DropDown({ text, isOn, choose }: DropDownProps) {
  // Follows isOn with the same gray that `off` gives to the word beside the box, so the row dims
  // as a whole.
  const tint = isOn ? color.gray800 : color.gray600;
  const content = (
    <>
      <Text style={[table.plainText, { color: tint }]}>{text}</Text>
      <Icon name="navigation/more_down" size={14} color={tint} />
    </>
  );
  const boxStyle = [table.dropdownBox, styles.box];
  // A plain View leaves the touch to the CheckboxRow around it. A Touchable here would catch the
  // press and open a sheet for an option that is switched off.
  if (!isOn) return <View style={boxStyle}>{content}</View>;
  return (
    <Touchable style={boxStyle} onPress={() => choose()}>
      {content}
    </Touchable>
  );
}

/** Edits the regular closing days, by week or month. */
export const EditWeeklyHolidayPage = definePage(
  'EditWeeklyHolidayPage',
  makeEditWeeklyHolidayPage,
  EditWeeklyHolidayView,
);

const styles = StyleSheet.create({
  off: { color: color.gray600 },
  // Keeps the height of the row.
  box: { gap: 4, marginVertical: -6 },
});
