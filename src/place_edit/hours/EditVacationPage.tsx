/*
 * Edits a temporary closure, which is either null or a first and a last day. A checkbox creates or
 * removes it, and two rows open date pickers for its ends. All changes stay in the page node until
 * saveWithBack passes the result to `update`. Days are counted in the time zone of the place and
 * not in that of the phone, and the starting date is kept from passing the ending date.
 */
import { createNode } from '../../core/createNode';
import { definePage } from '../../core/definePage';
import { nodeIndex } from '../../core/nodeIndex';
import { useNode } from '../../core/useNode';
import { CheckboxRow } from '../../ui/form/CheckboxRow';
import { Form } from '../../ui/form/Form';
import { LinkRow } from '../../ui/form/LinkRow';
import { Section } from '../../ui/form/Section';
import { SelectDateModal } from '../../ui/popups/SelectDateModal';
import { dayText } from '../../util/businessHoursTexts';
import { isLater, monthsAfter } from '../../util/calendarDates';
import { DateTimezone } from '../../util/DateTimezone';
import { isVacationOver } from '../../util/openingStatus';
import type { CalendarDate, VacationRecord } from '../../util/records';
import { subForm } from '../subForm';

interface Props {
  vacation: VacationRecord | null;
  /** The time zone of the place, in which its days begin and end. */
  timezoneOffset: number;
  /** Called with the vacation or null when the page closes. */
  update: (vacation: VacationRecord | null) => void;
}

export function makeEditVacationPage({ vacation, timezoneOffset, update }: Props) {
  const { modal } = nodeIndex;

  // Gives the current date at the place. With an offset of -600 minutes, 09:30 UTC on 1 September
  // is still 23:30 on 31 August. getMonth() then returns 7, and adding 1 gives month 8, as
  // CalendarDate counts from 1. It is worked out anew on each call, so a page left open past
  // midnight moves on to the new day.
  function today(): CalendarDate {
    const now = DateTimezone.now(timezoneOffset);
    return { year: now.getFullYear(), month: now.getMonth() + 1, day: now.getDate() };
  }
  // A closure that is already over starts as null, so merely opening and closing the page clears
  // it. On 31 August one that ended on the 30th is dropped, while one that ends on the 31st is
  // kept.
  const state: { vacation: VacationRecord | null } = {
    vacation: vacation && isVacationOver(vacation, timezoneOffset) ? null : vacation,
  };
  return createNode({
    ...subForm,
    state,
    saveWithBack() {
      update(this.state.vacation);
    },

    toggleVacation() {
      // Switching on starts with a closure of one day, today. The earlier dates are not
      // remembered, so switching off and on again resets them.
      const day = today();
      this.setState({
        vacation: this.state.vacation ? null : { startingDate: day, endingDate: day },
      });
    },
    showSelectVacationStartingDate() {
      modal.openModalWithComponent(SelectDateModal, {
        title: '시작일',
        selected: this.state.vacation?.startingDate,
        minimumDate: monthsAfter(today(), -6),
        maximumDate: monthsAfter(today(), 6),
        select: this.setVacationStartingDate,
      });
    },
    setVacationStartingDate(startingDate: CalendarDate) {
      // Without a closure the chosen day serves as its own end, which gives a closure of a single
      // day.
      const end = this.state.vacation?.endingDate ?? startingDate;
      // Moves the end along if the start would pass it: for 28 to 31 August, a new start on 3
      // September gives 3 to 3 September. A new object is set and the old one left unchanged, as
      // it may be the record that the caller passed in.
      const endingDate = isLater(startingDate, end) ? startingDate : end;
      this.setState({ vacation: { startingDate, endingDate } });
    },
    showSelectVacationEndingDate() {
      // The assertion holds because the view shows this row only while there is a closure; called
      // without one, this line throws.
      const { startingDate, endingDate } = this.state.vacation!;
      modal.openModalWithComponent(SelectDateModal, {
        title: '종료일',
        selected: endingDate,
        minimumDate: startingDate,
        maximumDate: monthsAfter(startingDate, 6),
        // The start is the one read when the picker opened, which is also its minimum date, so the
        // chosen end cannot come before it.
        select: chosen => this.setState({ vacation: { startingDate, endingDate: chosen } }),
      });
    },
  });
}

function EditVacationView({ page }: { page: ReturnType<typeof makeEditVacationPage> }) {
  const { vacation } = useNode(page);
  return (
    <Form title="임시 휴무" onPressBack={page.done}>
      <Section>
        <CheckboxRow text="임시 휴무" isChecked={vacation !== null} onPress={page.toggleVacation} />
      </Section>
      {vacation && (
        <Section>
          <LinkRow
            label="시작일"
            text={dayText(vacation.startingDate)}
            isSummary
            sign="navigation/more_down"
            onPress={page.showSelectVacationStartingDate}
          />
          <LinkRow
            label="종료일"
            text={dayText(vacation.endingDate)}
            isSummary
            sign="navigation/more_down"
            onPress={page.showSelectVacationEndingDate}
          />
        </Section>
      )}
    </Form>
  );
}

/** Edits the dates of a temporary closure. */
export const EditVacationPage = definePage(
  'EditVacationPage',
  makeEditVacationPage,
  EditVacationView,
);
