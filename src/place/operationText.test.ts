/*
 * Checks `operationText` with a table of expected texts and the fields that differ from the sample
 * place. Rows without a category rely on the sample being a restaurant, as 매장식사불가 is added just
 * for those.
 */
import { sampleBusinessHours, samplePlace } from '../../sandbox/samples';
import { operationText } from './operationText';
import type { PlaceRecord, RemarksRecord } from '../util/records';

const nothing: RemarksRecord = {
  parkingType: 'unknown',
  corkage: 'unknown',
  hasRoom: false,
  noKids: false,
  hasBabySeat: false,
  hasSingleSeat: false,
  notebookFriendly: false,
  veganMenu: false,
  cashOnly: false,
  petFriendly: false,
  barrierFree: false,
  other: '',
};
/**
 * Adds no label of its own, so the text of a row comes from what the row overrides.
 */
const unknown = { bookingType: 'unknown', remarks: nothing } as const;
/**
 * Takeout alone gives an empty text for a shop; 포장 appears once another label, such as 예약불가, joins
 * it.
 */
const shop = { ...unknown, category: 'shop', operationType: 'store,takeout' };
/**
 * The icon changes the label for single seats from 혼밥 to 혼술.
 */
const bar = { icon: 'bar', type: '와인바', operationType: 'dinein' } as const;

const [everyDay] = sampleBusinessHours().weeklyBusinessHours;
const allDay = { startingHour: 0, startingMinute: 0, endingHour: 24, endingMinute: 0 };

test.each<[text: string, place: Partial<PlaceRecord>]>([
  ['', { ...unknown, operationType: 'dinein' }],
  ['포장', { ...unknown, operationType: 'dinein,takeout' }],
  ['배달, 매장식사불가', { ...unknown, operationType: 'delivery' }],
  ['', { ...unknown, operationType: '' }],
  ['', shop],
  ['포장, 예약불가', { ...shop, bookingType: 'not_bookable' }],
  ['택배, 매장영업안함', { ...shop, operationType: 'package' }],
  ['혼술', { ...unknown, ...bar, remarks: { ...nothing, hasSingleSeat: true } }],
  ['혼밥', { ...unknown, operationType: 'dinein', remarks: { ...nothing, hasSingleSeat: true } }],
  [
    '예약제, 발렛파킹, 룸있음, 콜키지유료, 24시간',
    {
      operationType: 'dinein',
      bookingType: 'booking_only',
      remarks: { ...nothing, parkingType: 'valet', hasRoom: true, corkage: 'charge' },
      businessHours: sampleBusinessHours({
        weeklyBusinessHours: [{ ...everyDay!, openTime: allDay }],
      }),
    },
  ],
])('%s', (text, place) => {
  expect(operationText(samplePlace(place))).toBe(text);
});
