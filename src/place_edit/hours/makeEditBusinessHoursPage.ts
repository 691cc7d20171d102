/*
 * Builds the node behind the form for a place's business hours. It loads one hours record into its
 * state once the page animation is over, and edits go through `change`, which replaces top-level
 * parts of that record. Sub-pages and the time modal receive update functions that lead back to
 * `change`. Weekly entries are addressed by their index and the public holiday hours by null.
 * Submitting first checks that the weekdays are covered, then sends the whole record; after a save
 * the form is left before the place page is refreshed.
 */
import { createNode } from '../../core/createNode';
import { nodeIndex } from '../../core/nodeIndex';
import { loadForm, loading } from '../../shell/loadForm';
import type { Loading } from '../../shell/loadForm';
import { leaveForm, sendForm } from '../../shell/sendForm';
import { Navigator } from '../../ui/navigation/Navigator';
import { showMessageAlert } from '../../ui/popups/messageAlert';
import type { Weekday } from '../../util/apiTypes';
import { weekdays } from '../../util/businessHoursTexts';
import { noBusinessHours } from '../../util/openingStatus';
import type {
  BusinessHourEntry,
  BusinessHoursRecord,
  HoursOfDay,
  TimeSpan,
  VacationRecord,
  WeeklyHolidayRecord,
} from '../../util/records';
import { loadBusinessHours } from '../placeFormQueries';
import { businessHoursInput } from './businessHoursInput';
import { daysWithoutHours, weeklyClosingDays } from './closingDays';
import { EditRegularAndTraditionalHolidaysPage } from './EditRegularAndTraditionalHolidaysPage';
import { EditVacationPage } from './EditVacationPage';
import { EditWeeklyHolidayPage } from './EditWeeklyHolidayPage';
import { SelectTimeModal } from './SelectTimeModal';
import { moveEdge } from './timeSpans';
import type { Edge } from './timeSpans';

interface Props {
  placeEid: string;
  /** Called after the changes were saved. */
  refreshPlacePage: () => void;
}

/** The index of the weekly hours, or null for those of public holidays. */
export type EntryIndex = number | null;

interface State extends Loading {
  isSending: boolean;
  businessHours: BusinessHoursRecord;
  timezoneOffset: number;
}

/**
 * Builds a span of full hours, so `span(11, 22)` is 11:00 to 22:00.
 */
const span = (startingHour: number, endingHour: number): TimeSpan => ({
  startingHour,
  startingMinute: 0,
  endingHour,
  endingMinute: 0,
});
/**
 * Used for the first weekly entry, when there is no earlier one to copy from.
 */
const defaultHours: HoursOfDay = { openTime: span(11, 22), breakTime: null };
const defaultBreak = span(15, 17);

/**
 * The keys match those of `HoursOfDay` and the values of `Edge`, so `showSelectTime` can look up a
 * title with both.
 */
const timeTitles = {
  openTime: { starting: '오픈 시간', ending: '마감 시간' },
  breakTime: { starting: 'Break Time 시작', ending: 'Break Time 끝' },
};

export function makeEditBusinessHoursPage({ placeEid, refreshPlacePage }: Props) {
  const { actions, modal, places, routes } = nodeIndex;
  const state: State = {
    ...loading,
    isSending: false,
    businessHours: noBusinessHours,
    timezoneOffset: 0,
  };
  return createNode({
    state,
    componentDidMount() {
      actions.log('page_loaded', { place_eid: placeEid });
      // Loading waits for the page animation. `load` is handed over without a wrapper, so it
      // depends on `this` still being the node when it runs.
      Navigator.runAfterAnimations(this.load);
    },
    load() {
      void loadForm(this, () => loadBusinessHours(placeEid));
    },
    cancel() {
      actions.do(routes.rootBack, 'button_pressed:cancel');
    },
    // Merges at the top level only: a nested value such as `weeklyHoliday` must be passed
    // complete, because it replaces the old one.
    change(change: Partial<BusinessHoursRecord>) {
      this.setState({ businessHours: { ...this.state.businessHours, ...change } });
    },

    // The pages that the first rows open return their values through `update`.
    showEditWeeklyHoliday() {
      const { weeklyHoliday } = this.state.businessHours;
      const props = { weeklyHoliday, update: this.updateWeeklyHoliday };
      routes.rootRoute(EditWeeklyHolidayPage, 'PushFromRight', props);
    },
    updateWeeklyHoliday(weeklyHoliday: WeeklyHolidayRecord) {
      // A new closing type empties the weekly hours, since they were entered for other closing
      // days. Going from "weekly" to "none" drops them, while an update with the same type spreads
      // `false`, which adds nothing, and keeps them.
      const isSameType = weeklyHoliday.type === this.state.businessHours.weeklyHoliday.type;
      this.change({ weeklyHoliday, ...(!isSameType && { weeklyBusinessHours: [] }) });
    },
    showEditHolidays() {
      const { regularHoliday, traditionalHoliday } = this.state.businessHours;
      const props = { regularHoliday, traditionalHoliday, update: this.change };
      routes.rootRoute(EditRegularAndTraditionalHolidaysPage, 'PushFromRight', props);
    },
    showEditVacation() {
      const { timezoneOffset, businessHours } = this.state;
      const { vacation } = businessHours;
      const props = { timezoneOffset, vacation, update: this.updateVacation };
      routes.rootRoute(EditVacationPage, 'PushFromRight', props);
    },
    updateVacation(vacation: VacationRecord | null) {
      this.change({ vacation });
    },

    /** Adds an entry for all weekdays without hours. Its times are those of the last entry. */
    addBusinessHour() {
      const { weeklyBusinessHours } = this.state.businessHours;
      // Weekly closing days are not counted as missing. If Sunday is a closing day and an entry
      // covers Monday to Friday, only Saturday is left for the new entry.
      const days = daysWithoutHours(this.state.businessHours);
      if (days.length === 0) {
        showMessageAlert('추가할 수 있는 요일이 없습니다.');
        return;
      }
      // The new entry shares its span objects with the last one. That works because edits here
      // replace a span with a new object and do not change it in place.
      const { openTime, breakTime } = weeklyBusinessHours.at(-1) ?? defaultHours;
      // Gives every weekday an explicit true or false. `Object.fromEntries` loses the key type,
      // hence the cast below.
      const daysOfWeek = Object.fromEntries(weekdays.map(day => [day, days.includes(day)]));
      const entry = { daysOfWeek: daysOfWeek as Record<Weekday, boolean>, openTime, breakTime };
      this.change({ weeklyBusinessHours: [...weeklyBusinessHours, entry] });
    },
    enterHolidayBusinessHour() {
      // Copies the times of the last weekly entry but not its weekdays, which holiday hours don't
      // have. Without weekly entries there is nothing to copy, and the call does nothing.
      const last = this.state.businessHours.weeklyBusinessHours.at(-1);
      if (!last) return;
      const { openTime, breakTime } = last;
      this.change({ holidayBusinessHour: { openTime, breakTime } });
    },
    /** The hours for public holidays are shown last, so they are removed first. */
    removeBusinessHour() {
      const { weeklyBusinessHours, holidayBusinessHour } = this.state.businessHours;
      // Takes one entry away per call. Slicing an empty list gives an empty list, so a call with
      // nothing left to remove is harmless.
      if (holidayBusinessHour) this.change({ holidayBusinessHour: null });
      else this.change({ weeklyBusinessHours: weeklyBusinessHours.slice(0, -1) });
    },

    entryAt(index: EntryIndex): HoursOfDay | null {
      const { weeklyBusinessHours, holidayBusinessHour } = this.state.businessHours;
      // An index without an entry gives null, just like holiday hours that were not entered, so
      // callers need a single check.
      return index === null ? holidayBusinessHour : (weeklyBusinessHours[index] ?? null);
    },
    changeEntry(index: EntryIndex, change: Partial<BusinessHourEntry>) {
      const { weeklyBusinessHours, holidayBusinessHour } = this.state.businessHours;
      // Compares with null because index 0 is a valid entry. A change to holiday hours that don't
      // exist is ignored.
      if (index !== null) {
        const changed = weeklyBusinessHours.map((entry, at) =>
          at === index ? { ...entry, ...change } : entry,
        );
        this.change({ weeklyBusinessHours: changed });
      } else if (holidayBusinessHour) {
        this.change({ holidayBusinessHour: { ...holidayBusinessHour, ...change } });
      }
    },
    toggleWeekday(index: number, day: Weekday) {
      const { weeklyHoliday, weeklyBusinessHours } = this.state.businessHours;
      // The index must belong to an existing entry; unlike `entryAt`, this does not handle a
      // missing one.
      const { daysOfWeek } = weeklyBusinessHours[index]!;
      const isOn = daysOfWeek[day];
      // An entry has to keep at least one weekday. The two checks after this one apply only to
      // switching a day on: it must be neither a weekly closing day nor part of another entry, so
      // toggling never puts a weekday in two entries.
      if (isOn && weekdays.filter(one => daysOfWeek[one]).length === 1) {
        showMessageAlert('마지막 요일입니다.');
      } else if (!isOn && weeklyClosingDays(weeklyHoliday).includes(day)) {
        showMessageAlert('주간휴무일로 지정된 요일입니다.');
      } else if (!isOn && weeklyBusinessHours.some(entry => entry.daysOfWeek[day])) {
        showMessageAlert('이미 선택된 요일입니다.');
      } else {
        this.changeEntry(index, { daysOfWeek: { ...daysOfWeek, [day]: !isOn } });
      }
    },
    toggleBreakTime(index: EntryIndex, hasBreak: boolean) {
      // Switching a break off discards its times; switching it on again starts from 15:00 to
      // 17:00.
      this.changeEntry(index, { breakTime: hasBreak ? defaultBreak : null });
    },
    showSelectTime(index: EntryIndex, name: keyof HoursOfDay, edge: Edge) {
      // Stops if the entry is missing or has no break. The span is captured when the modal opens,
      // and the chosen time is applied to it.
      const time = this.entryAt(index)?.[name];
      if (!time) return;
      modal.openModalWithComponent(SelectTimeModal, {
        title: timeTitles[name][edge],
        hour: time[`${edge}Hour`],
        minute: time[`${edge}Minute`],
        showTomorrow: name === 'openTime' && edge === 'ending',
        // `moveEdge` may adjust the choice to keep half an hour between the edges. With a break
        // from 15:00 to 17:00, choosing 18:00 as its start gives 16:30.
        update: (hour, minute) =>
          this.changeEntry(index, { [name]: moveEdge(time, edge, hour, minute) }),
      });
    },

    async submit() {
      actions.log('button_pressed:submit');
      // Keeps the record that is checked below, so exactly that one is sent even if the state
      // changes later.
      const { businessHours } = this.state;
      const hasHours = businessHours.weeklyBusinessHours.length > 0;
      // Having no weekly hours at all is accepted. Once there is one entry, each weekday must have
      // hours or be a weekly closing day.
      if (hasHours && daysWithoutHours(businessHours).length > 0) {
        showMessageAlert('영업시간이 입력되지 않은 요일이 있습니다.');
        return;
      }
      await sendForm(
        this,
        () => places.updateBusinessHours(placeEid, businessHoursInput(businessHours)),
        () => {
          leaveForm(this);
          refreshPlacePage();
        },
      );
    },
  });
}
