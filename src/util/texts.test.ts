import { formatCostRange } from './costTexts';
import { formatDateRelative, formatTime } from './dateTexts';
import { alphabeticalKey } from './nameOrder';
import { formatDistance, formatNumber } from './numberTexts';
import {
  dialledAddress,
  formatPhoneNumberWithCountryCallingCode,
  readMobileNumber,
} from './phoneNumber';

test.each([
  ['82', '01012345678', '010-1234-5678', '+82 10-1234-5678'],
  ['82', '021234567', '02-123-4567', '+82 2-123-4567'],
  ['82', '02123456789', '02123456789', '+82 2123456789'],
  ['82', '15881234', '15881234', '+82 15881234'],
  ['1', '2125550123', '(212) 555-0123', '+1 (212) 555-0123'],
  ['81', '0312345678', '03-1234-5678', '+81 3-1234-5678'],
  ['81', '0451234567', '045-123-4567', '+81 45-123-4567'],
  ['86', '01012345678', '010-1234-5678', '+86 10-1234-5678'],
  ['86', '05711234567', '0571-123-4567', '+86 571-123-4567'],
  ['65', '61234567', '6123 4567', '+65 6123 4567'],
  ['66', '021234567', '02-123-4567', '+66 2-123-4567'],
  ['66', '0812345678', '081-234-5678', '+66 81-234-5678'],
  ['51', '011234567', '01 123 4567', '+51 1 123 4567'],
  ['51', '987654321', '987 654 321', '+51 987 654 321'],
  ['44', '02079460000', '02079460000', '+44 2079460000'],
  ['82', null, '', ''],
])('phone number +%s %s', (callingCode, number, national, international) => {
  expect(formatPhoneNumberWithCountryCallingCode(callingCode, number, true)).toBe(national);
  expect(formatPhoneNumberWithCountryCallingCode(callingCode, number)).toBe(international);
});

test.each([
  ['82', '0212345678', 'telprompt:0212345678', 'tel:0212345678'],
  ['82', '15881234', 'telprompt:15881234', 'tel:15881234'],
  ['66', '0816111111', 'telprompt:+66%20816111111', 'tel:+66816111111'],
  ['1', '2125550123', 'telprompt:+1%202125550123', 'tel:+12125550123'],
  ['82', '**21*02-123-4567#', 'telprompt:21021234567', 'tel:21021234567'],
  ['82', '', null, null],
])('a Korean phone dials +%s %s', (countryCallingCode, phoneNumber, ios, android) => {
  const place = { countryCallingCode, phoneNumber };
  expect(dialledAddress(place, '82', 'ios')).toBe(ios);
  expect(dialledAddress(place, '82', 'android')).toBe(android);
});

test.each([
  ['010-0000-0001', '82', '82', '01000000001'],
  ['+82 10-0000-0001', '82', '82', '01000000001'],
  ['+82 (0)10 0000 0001', '82', '82', '01000000001'],
  ['+821000000001', '1', '82', '01000000001'],
  ['\u202d+82 10-0000-0001\u202c', '81', '82', '01000000001'], // as copied from an iPhone's contacts
  ['821000000001', '82', '82', '01000000001'],
  ['10 0000 0001', '82', '82', '01000000001'],
  ['011-123-4567', '82', '82', '0111234567'],
  ['02-821-1234', '82', '82', '028211234'],
  ['+1 (212) 555-0123', '82', '1', '2125550123'],
  ['212.555.0123', '1', '1', '2125550123'],
  ['+852 6123 4567', '82', '852', '61234567'],
  ['090-1234-5678', '81', '81', '09012345678'],
  ['+999 12', '82', '82', '+99912'],
])('"%s" with +%s chosen is +%s %s, pasted or typed', (text, chosen, code, number) => {
  const phone = { countryCallingCode: code, mobileNumber: number };
  expect(readMobileNumber(text, chosen)).toEqual(phone);
  let typed = { countryCallingCode: chosen, mobileNumber: '' };
  for (const figure of text) {
    typed = readMobileNumber(typed.mobileNumber + figure, typed.countryCallingCode);
  }
  expect(typed).toEqual(phone);
});

const minute = 60;
const hour = 60 * minute;
const day = 24 * hour;

test.each([
  [-5 * minute, '방금'],
  [9, '방금'],
  [10, '10초'],
  [minute, '1분'],
  [hour - 1, '59분'],
  [day - 1, '23시간'],
  [30 * day, '30일'],
  [31 * day, '1개월'],
  [364 * day, '11개월'],
  [365 * day, '1년'],
])('%i seconds ago: %s', (seconds, text) => {
  jest.useFakeTimers();
  expect(formatDateRelative(new Date(Date.now() - seconds * 1000))).toBe(text);
  jest.useRealTimers();
});

const cost = (min: number, max: number) => ({ rating: 'decent' as const, min, max });

test.each([
  ['cafe', '카페', cost(5000, 10000), '가격대 보통'],
  ['cafe', '브런치카페', cost(10000, 20000), '1만 - 2만원'],
  ['grill', '고깃집', cost(0, 15000), '1.5만원 미만'],
  ['grill', '고깃집', cost(8000, 0), '8천원 이상'],
  ['grill', '고깃집', cost(0, 0), null],
  ['grill', '고깃집', null, null],
])('the cost of a %s (%s)', (icon, type, range, text) => {
  expect(formatCostRange(icon, type, range, true)).toBe(text);
});

test.each([
  [formatDistance(999.4), '999m'],
  [formatDistance(999.5), '1km'],
  [formatDistance(1949), '1.9km'],
  [formatDistance(9950), '10km'],
  [formatDistance(12500), '13km'],
  [formatNumber(999), '999'],
  [formatNumber(-1234567), '-1,234,567'],
  [formatTime(24, 0), '24:00'],
  [formatTime(25, 30), '익일 01:30'],
])('%s', (text, expected) => {
  expect(text).toBe(expected);
});

test('names sort in Korean order', () => {
  const keys = ['', '가나', '가나다', '하루', '_x', 'Apple', 'b', '7번가'].map(alphabeticalKey);
  expect(keys.toReversed().sort()).toEqual(keys);
  expect(alphabeticalKey('Cafe')).toBe(alphabeticalKey('cAFE'));
});
