/*
 * Tests the converters from server records to app records: moments become dates, nested posts and
 * pins included, introductions lose their line breaks, and birth dates are split into numbers. The
 * inputs hold just the fields a converter reads or passes through.
 */
import type { Moment } from './apiTypes';
import { convertListedUser, convertLoginUser, convertPlace, convertPost } from './convertRecords';
import type { LoginUserRecord, UserRecord } from './records';

/**
 * The half second shows that createdAtInSeconds keeps fractions: 1709812800.5.
 */
const text: Moment = '2024-03-07T12:00:00.500Z';
const date = new Date(text);

test('converting a place page creates all dates and does not change the response', () => {
  const response = {
    timezoneOffset: 540,
    userPin: { memo: '', linkUrl: '', createdAt: text, ratedAt: null },
    userRating: { mode: 'star', rating: 4, ratedAt: text },
    recentUserPost: { rating2: 4.5, createdAt: text },
    photosMenu: [{ uri: 'a', post: { createdAt: text } }],
    showManipulationWarningUntil: null,
  };
  // The copy is deep because a change to a nested pin or photo would also show up in a shallow
  // one.
  const copy = structuredClone(response);

  // A null ratedAt in the pin becomes the epoch with 0 seconds, while a null
  // showManipulationWarningUntil stays null.
  expect(convertPlace(response)).toEqual({
    timezoneOffset: 540,
    userPin: {
      memo: '',
      linkUrl: '',
      createdAt: date,
      createdAtInSeconds: 1709812800.5,
      ratedAt: new Date(0),
      ratedAtInSeconds: 0,
    },
    userRating: { mode: 'star', rating: 4, ratedAt: date },
    recentUserPost: { rating2: 4.5, rating: 4.5, createdAt: date },
    photosMenu: [{ uri: 'a', post: { createdAt: date } }],
    showManipulationWarningUntil: null,
  });
  expect(response).toEqual(copy);
});

test('a post converts the viewer’s save of its item', () => {
  const item = { maker: null, userSave: { createdAt: text, ratedAt: text } };
  const post = convertPost({ rating2: 4, createdAt: text, place: null, item });
  expect(post.place).toBeNull();
  expect(post.item.userSave).toEqual({ createdAt: date, ratedAt: date });
});

const birthDateOf = (birthDate: string | null) =>
  convertLoginUser({ birthDate } as LoginUserRecord & { birthDate: string }).birthDate;

test('introductions are converted to one line, birth dates to records', () => {
  // "\r\n" becomes one space, but two line feeds become two.
  const user = { introduction: '빵\r\n커피\n\n고기' } as UserRecord;
  expect(convertListedUser(user).introductionText).toBe('빵 커피  고기');

  expect(birthDateOf('1990-03-07')).toEqual({ year: 1990, month: 3, day: 7 });
  expect(birthDateOf('7 March 1990')).toBe('7 March 1990');
  expect(birthDateOf(null)).toBeNull();
});
