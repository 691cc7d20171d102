import { noBusinessHours } from '../../src/util/openingStatus';
import type { BusinessHoursRecord } from '../../src/util/records';
import { byTheRoad, type Example } from './exampleStates';
import { calendarDate, hoursOfDay, hoursOn, weekdays } from './hours';

const none = noBusinessHours.weeklyHoliday;

const withHours = (hours: Partial<BusinessHoursRecord>) => () => ({
  businessHours: { ...noBusinessHours, ...hours },
});

const honolulu = -600;

/** Places with unusual business hours, for testing the forms that correct them. */
export const exampleHours: Example[] = [
  {
    gid: 'night',
    about: '새벽 2시까지 여는 곳, 일요일 휴무',
    name: '새벽 두 시 포차',
    subtype: '막걸리',
    place: withHours({
      weeklyHoliday: { ...none, type: 'weekly', weeklyClosingWeekdays: ['sunday'] },
      weeklyBusinessHours: [hoursOn(weekdays.slice(0, 6), [18, 26, 21, 21.5])],
    }),
  },
  {
    gid: 'groups',
    about: '요일마다 영업시간이 다르고, 매주와 매월 쉬는 곳',
    name: '요일마다 다른 식당',
    place: withHours({
      weeklyHoliday: {
        type: 'weekly_monthly',
        weeklyClosingWeekdays: ['sunday'],
        monthlyClosingWeeks: ['first', 'third'],
        monthlyClosingWeekdays: ['monday'],
        other: '재료가 떨어지면 일찍 닫습니다.',
      },
      regularHoliday: 'open',
      traditionalHoliday: 'closed_first_two_days',
      weeklyBusinessHours: [
        hoursOn(['monday', 'tuesday', 'wednesday'], [11, 21, 15, 17], 1),
        hoursOn(['thursday', 'friday'], [11, 22.5], 2),
        hoursOn(['saturday'], [12, 24], 3),
      ],
      holidayBusinessHour: hoursOfDay([12, 20]),
    }),
  },
  {
    gid: 'holidayhours',
    about: '공휴일에 쉬지만 공휴일 영업시간이 남아 있는 곳',
    name: '빨간 날 쉬는 문구점',
    subtype: '소품샵',
    place: withHours({
      weeklyHoliday: {
        ...none,
        type: 'monthly',
        monthlyClosingWeeks: ['last'],
        monthlyClosingWeekdays: ['tuesday'],
      },
      regularHoliday: 'closed',
      weeklyBusinessHours: [hoursOn(weekdays, [10, 20])],
      holidayBusinessHour: hoursOfDay([11, 16]),
    }),
  },
  {
    gid: 'nohours',
    about: '영업시간과 영업정보를 아무도 모르는 곳',
    name: '언제 여는지 모를 집',
    place: () => ({
      businessHours: { ...noBusinessHours, regularHoliday: null, traditionalHoliday: null },
      operationType: '',
      bookingType: null,
      remarks: null,
    }),
  },
  {
    gid: 'vacation',
    about: '호놀룰루, 임시 휴무가 그곳 날짜로 오늘 끝나는 곳',
    name: 'Kapahulu Plate Lunch',
    place: now => ({
      ...byTheRoad,
      countryNid: 'us',
      countryCallingCode: '1',
      phoneNumber: '8085550114',
      stateName: '하와이',
      cityName: '호놀룰루',
      regionName: '카파훌루',
      shortAddressText: '카파훌루',
      addressText: '740 Kapahulu Ave, Honolulu',
      location: { latitude: 21.2813, longitude: -157.8136 },
      timezoneOffset: honolulu,
      googleId: 'ChIJsandboxKapahulu',
      businessHours: {
        ...noBusinessHours,
        weeklyHoliday: { ...none, type: 'none' },
        weeklyBusinessHours: [hoursOn(weekdays, [10, 20])],
        vacation: {
          startingDate: calendarDate(new Date(now.getTime() - 3 * 86_400_000), honolulu),
          endingDate: calendarDate(now, honolulu),
        },
      },
    }),
  },
];
