/*
 * Edits two answers, whether a place opens on public holidays and how it closes around the
 * traditional ones. Each row opens a modal with the possible answers, and a choice goes into the
 * state of the page node, which redraws the row. The caller learns of the result only through
 * `update`, which saveWithBack calls with both values at once. The label tables serve the rows and
 * the modals alike, so both show the same words.
 */
import { createNode } from '../../core/createNode';
import { definePage } from '../../core/definePage';
import { nodeIndex } from '../../core/nodeIndex';
import { useNode } from '../../core/useNode';
import { Form } from '../../ui/form/Form';
import { LinkRow } from '../../ui/form/LinkRow';
import { Section } from '../../ui/form/Section';
import { SelectModal } from '../../ui/popups/SelectModal';
import type { RegularHoliday, TraditionalHoliday } from '../../util/apiTypes';
import type { BusinessHoursRecord } from '../../util/records';
import { subForm } from '../subForm';

type Holidays = Pick<BusinessHoursRecord, 'regularHoliday' | 'traditionalHoliday'>;

interface Props extends Holidays {
  /** Called with both values when the page closes. */
  update: (holidays: Holidays) => void;
}

/**
 * The Record type demands a label for each value of the API type, so a new value fails to compile
 * until it has one. The order of the keys is the order of the options in the modal.
 */
const regular: Record<RegularHoliday, string> = {
  unknown: '모름',
  closed: '휴무',
  open: '정상영업',
};
const traditional: Record<TraditionalHoliday, string> = {
  unknown: '모름',
  closed: '연휴 휴무',
  closed_one_day: '명절 당일 휴무',
  closed_last_two_days: '명절 당일/다음날 휴무',
  closed_first_two_days: '명절 전날/당일 휴무',
  open: '정상영업',
};

/**
 * Object.entries types its keys as plain strings, hence the cast back to Value. The table
 * `regular` starts with { value: 'unknown', label: '모름' }.
 */
const optionsOf = <Value extends string>(labels: Record<Value, string>) =>
  Object.entries<string>(labels).map(([value, label]) => ({ value: value as Value, label }));

function makeEditHolidaysPage({ regularHoliday, traditionalHoliday, update }: Props) {
  const { modal } = nodeIndex;
  // A missing answer becomes 'unknown' at once, so closing the page without a choice reports
  // 'unknown' and not null. The subForm members are spread first, which lets saveWithBack below
  // take precedence over one of the same name.
  return createNode({
    ...subForm,
    state: {
      regularHoliday: regularHoliday ?? 'unknown',
      traditionalHoliday: traditionalHoliday ?? 'unknown',
    },
    saveWithBack() {
      update(this.state);
    },
    showSelectRegularHoliday() {
      modal.openModalWithComponent(SelectModal<RegularHoliday>, {
        title: '공휴일',
        selected: this.state.regularHoliday,
        options: optionsOf(regular),
        // Sets one field only and counts on setState to keep the other, since saveWithBack hands
        // over the whole state.
        select: chosen => this.setState({ regularHoliday: chosen }),
      });
    },
    showSelectTraditionalHoliday() {
      modal.openModalWithComponent(SelectModal<TraditionalHoliday>, {
        title: '명절',
        selected: this.state.traditionalHoliday,
        options: optionsOf(traditional),
        select: chosen => this.setState({ traditionalHoliday: chosen }),
      });
    },
  });
}

function EditHolidaysView({ page }: { page: ReturnType<typeof makeEditHolidaysPage> }) {
  const { regularHoliday, traditionalHoliday } = useNode(page);
  return (
    <Form title="공휴일/명절" onPressBack={page.done}>
      <Section>
        <LinkRow
          label="공휴일"
          text={regular[regularHoliday]}
          isSummary
          sign="navigation/more_down"
          onPress={page.showSelectRegularHoliday}
        />
        <LinkRow
          label="명절"
          text={traditional[traditionalHoliday]}
          isSummary
          sign="navigation/more_down"
          onPress={page.showSelectTraditionalHoliday}
        />
      </Section>
    </Form>
  );
}

/** Edits whether a place opens on holidays. */
export const EditRegularAndTraditionalHolidaysPage = definePage(
  'EditHolidaysPage',
  makeEditHolidaysPage,
  EditHolidaysView,
);
