/*
 * Shows the main page for editing when a place is open: first its closing days, then its opening
 * hours. The page node holds all the data and does the work, while the views read it through
 * useNode and hand its methods to rows and buttons. Closing days are edited on pages of their own,
 * opened from the link rows; the hours are edited in place on cards. The closing days come first
 * because the hours depend on them: without a known, regular pattern no hours can be entered.
 */
import { StyleSheet, View } from 'react-native';
import { definePage } from '../../core/definePage';
import { useNode } from '../../core/useNode';
import type { IconName } from '../../img/icons';
import { fixFontWeight } from '../../ui/fixFontWeight';
import { Form } from '../../ui/form/Form';
import { LinkRow } from '../../ui/form/LinkRow';
import { Section } from '../../ui/form/Section';
import { Icon } from '../../ui/Icon';
import { table } from '../../ui/styles/table';
import { Text } from '../../ui/Text';
import { color, typography } from '../../ui/theme';
import { Touchable } from '../../ui/Touchable';
import {
  formatRegularAndTraditionalHolidaysText,
  formatVacationText,
  formatWeeklyHolidayText,
} from '../../util/businessHoursTexts';
import { HolidayBusinessHourView, WeeklyBusinessHourView } from './BusinessHourViews';
import { daysWithoutHours } from './closingDays';
import { makeEditBusinessHoursPage } from './makeEditBusinessHoursPage';

interface ViewProps {
  /**
   * Derived from the factory, so a method added to or renamed in the node is checked here without
   * a second declaration.
   */
  page: ReturnType<typeof makeEditBusinessHoursPage>;
}

/**
 * The submit button stays enabled even if some weekday has no hours; submit itself then shows an
 * alert and sends nothing. Methods such as page.cancel and page.load are passed detached from the
 * page, so they have to work without being called on it.
 */
function EditBusinessHoursView({ page }: ViewProps) {
  const { loadingStatus, errorMessage, isSending } = useNode(page);
  return (
    <Form
      title="영업시간 수정"
      onPressCancel={page.cancel}
      submitButtonEnabled
      onPressSubmit={() => void page.submit()}
      loadingStatus={loadingStatus}
      errorMessage={errorMessage}
      retry={page.load}
      isSending={isSending}
    >
      <ClosedDays page={page} />
      <OpeningHours page={page} />
    </Form>
  );
}

function ClosedDays({ page }: ViewProps) {
  const { businessHours, timezoneOffset } = useNode(page);
  const { weeklyHoliday, vacation } = businessHours;
  // An irregular type has a text of its own, used only if the formatter returns nothing for it.
  // For other types without a text, `weekly` becomes null and the row shows '미입력' as an empty
  // value.
  const unknown = weeklyHoliday.type === 'irregular' ? '비정기 영업' : null;
  const weekly = formatWeeklyHolidayText(weeklyHoliday) || unknown;
  const holidays = formatRegularAndTraditionalHolidaysText(businessHours);
  const away = formatVacationText(timezoneOffset, vacation);
  // The asterisk after the weekly text tells that there is also a free note in `other`. It is
  // added apart from `weekly`, so a note alone does not make the row count as filled in.
  return (
    <Section title="휴무일">
      <LinkRow
        label="정기 휴무일"
        text={`${weekly ?? '미입력'}${weeklyHoliday.other ? '\u2005*' : ''}`}
        isEmpty={weekly === null}
        isSummary
        onPress={page.showEditWeeklyHoliday}
      />
      <LinkRow
        label="공휴일/명절"
        text={holidays || '미입력'}
        isEmpty={holidays === ''}
        isSummary
        onPress={page.showEditHolidays}
      />
      <LinkRow
        label="임시 휴무"
        text={away ?? '없음'}
        isEmpty={away === null}
        isSummary
        onPress={page.showEditVacation}
      />
    </Section>
  );
}

/**
 * Picks one of three layouts: a reason why hours cannot be entered, a single row to add the first
 * entry, or the full list of cards with its buttons.
 */
function OpeningHours({ page }: ViewProps) {
  const { businessHours } = useNode(page);
  const { weeklyHoliday, weeklyBusinessHours, regularHoliday, holidayBusinessHour } = businessHours;
  const title = '영업시간';
  // This check comes before the one for an empty list, so existing entries are hidden too while
  // the type is irregular or unknown.
  if (weeklyHoliday.type === 'irregular' || weeklyHoliday.type === 'unknown') {
    const reason =
      weeklyHoliday.type === 'irregular'
        ? '비정기 영업은 영업시간을 입력할 수 없습니다'
        : '정기 휴무일을 먼저 입력하세요';
    return (
      <Section title={title}>
        <View style={[table.rowContainer, styles.signed]}>
          <Icon name="attribute/alert" size={20} color={color.gray500} />
          <Text style={[table.plainText, styles.reason]}>{reason}</Text>
        </View>
      </Section>
    );
  }
  // Without weekly entries neither the holiday hours nor the button for deleting is offered; the
  // first weekly entry has to be added before them.
  if (weeklyBusinessHours.length === 0) {
    return (
      <Section title={title}>
        <AddRow text="영업시간 추가" add={page.addBusinessHour} />
      </Section>
    );
  }
  const { toggleWeekday, toggleBreakTime, showSelectTime } = page;
  const changes = { toggleBreakTime, showSelectTime };
  // Used for the tint only: the button for adding turns gray once no weekday lacks hours, but it
  // can still be pressed, and the page answers with an alert.
  const isComplete = daysWithoutHours(businessHours).length === 0;
  /**
   * Used as a key: the buttons remount after each change, so that a double tap presses only the first one.
   */
  const entries = weeklyBusinessHours.length + (holidayBusinessHour ? 1 : 0);
  // Holiday hours show only while regularHoliday is 'open': as a card if they exist, else as a row
  // to add them. The button key counts both kinds of entry, so two weekly entries with holiday
  // hours give 3, and a deletion gives 2 and remounts the buttons.
  return (
    <View>
      <Text role="heading" style={table.sectionTitleText}>
        {title}
      </Text>
      {weeklyBusinessHours.map((entry, index) => (
        <WeeklyBusinessHourView
          key={index}
          index={index}
          businessHour={entry}
          weeklyHoliday={weeklyHoliday}
          toggleWeekday={toggleWeekday}
          {...changes}
        />
      ))}
      {regularHoliday === 'open' && holidayBusinessHour && (
        <HolidayBusinessHourView businessHour={holidayBusinessHour} {...changes} />
      )}
      {regularHoliday === 'open' && !holidayBusinessHour && (
        <View style={[table.sectionBlock, styles.block]}>
          <AddRow text="공휴일 영업시간 추가" add={page.enterHolidayBusinessHour} />
        </View>
      )}
      <View key={entries} style={[table.buttonsContainer, styles.buttons]}>
        <EntryButton
          text="삭제하기"
          icon="action/minus"
          tint={color.onDelete}
          onPress={page.removeBusinessHour}
        />
        <EntryButton
          text="추가하기"
          icon="action/plus"
          tint={isComplete ? color.gray500 : color.orange500}
          onPress={page.addBusinessHour}
        />
      </View>
    </View>
  );
}

/**
 * The arrow function calls `add` without arguments, so whatever Touchable hands to its handler
 * never reaches the page's method.
 */
const AddRow = ({ text, add }: { text: string; add: () => void }) => (
  <Touchable onPress={() => add()}>
    <View style={[table.rowContainer, styles.signed]}>
      <Icon name="action/plus" size={20} color={color.orange500} />
      <Text style={styles.add}>{text}</Text>
    </View>
  </Touchable>
);

interface EntryButtonProps {
  text: string;
  icon: IconName;
  /**
   * One colour for the border, the icon and the text, so that the button changes its look as a
   * whole.
   */
  tint: string;
  onPress: () => void;
}

const EntryButton = ({ text, icon, tint, onPress }: EntryButtonProps) => (
  <Touchable
    style={[table.actionButtonTouchableHighlight, { borderColor: tint }]}
    onPress={() => onPress()}
  >
    <View style={[table.actionButtonInnerContainer, styles.signed]}>
      <Icon name={icon} size={20} color={tint} />
      <Text style={[typography.titleSecondary, { color: tint }]}>{text}</Text>
    </View>
  </Touchable>
);

export const EditBusinessHoursPage = definePage(
  'EditBusinessHoursPage',
  makeEditBusinessHoursPage,
  EditBusinessHoursView,
);

/**
 * `signed` sets the gap between an icon and its text and is shared by the reason, the rows for
 * adding and the two buttons.
 */
const styles = StyleSheet.create({
  signed: { gap: 8 },
  reason: { flex: 1, color: color.gray700 },
  add: { ...typography.body, ...fixFontWeight('700'), color: color.orange500 },
  block: { overflow: 'hidden' },
  buttons: { gap: 12 },
});
