import { color } from '../ui/theme';
import { placeOperationStatus } from '../util/openingStatus';
import type { DayStatus, Holidays, TimeStatus } from '../util/openingStatus';
import type { PlaceRecord } from '../util/records';

interface Label {
  text: string;
  /** Used where there is enough room. */
  longText?: string;
  color: string;
  /** A background for white text: it highlights a place that is not open on any day. */
  background?: string;
}

const dayLabels: Partial<Record<DayStatus, Label>> = {
  permanently_closed: {
    text: '폐점',
    color: color.onClosed,
    background: color.onPermanentlyClosed,
  },
  temporarily_closed: {
    text: '휴업중',
    color: color.onClosed,
    background: color.onPermanentlyClosed,
  },
  to_open: { text: '개업 준비중', color: color.onClosed, background: color.onBreak },
  closed: { text: '휴무일', color: color.onClosed },
  irregular: { text: '비정기영업', color: color.gray600 },
};

const timeLabels: Record<TimeStatus, Label> = {
  not_yet_open: { text: '준비중', longText: '영업준비중', color: color.onBreak },
  open: { text: '영업중', color: color.onOpen },
  on_break: { text: '브레이크', longText: '브레이크타임', color: color.onBreak },
  closed: { text: '영업종료', longText: '금일 영업종료', color: color.onBreak },
  unknown: { text: '영업일', color: color.onOpen },
};

/** A label for the current opening status of a place; null if it is unknown. */
export function openingStatusLabel(
  place: Pick<PlaceRecord, 'status' | 'businessHours' | 'timezoneOffset'>,
  holidays: Holidays | null,
): Label | null {
  const { status, businessHours, timezoneOffset } = place;
  const now = placeOperationStatus(status, businessHours, timezoneOffset, holidays);
  return now.dayStatus === 'open' ? timeLabels[now.timeStatus] : (dayLabels[now.dayStatus] ?? null);
}
