/*
 * Offers five fixed counts of pins as the stops of a slider. Confirming passes only the count of
 * the chosen stop to `confirmDeleteOldPins`, which has to do the deleting.
 */
import { SliderSheet } from '../home/filters/SliderSheet';

const STOPS = [
  { count: 100, label: '100개' },
  { count: 200, label: '200개' },
  { count: 300, label: '300개' },
  { count: 500, label: '500개' },
  { count: 1000, label: '1,000개' },
];

interface Props {
  confirmDeleteOldPins: (count: number) => void;
  close: () => void;
}

/** Asks how many of the oldest pins to delete. */
export const DeleteOldPinsModal = ({ confirmDeleteOldPins, close }: Props) => (
  <SliderSheet
    title="오래된 장소 핀 삭제"
    label="삭제할 핀"
    stops={STOPS}
    doneText="삭제"
    done={({ count }) => confirmDeleteOldPins(count)}
    close={close}
  />
);
