import { readSessionToken } from './request';

const responseWith = (cookies: string | null) =>
  ({ getResponseHeader: () => cookies }) as unknown as XMLHttpRequest;

test.each([
  ['_api_session_token=a1B2==; path=/; HttpOnly', 'a1B2=='],
  ['_api_session_token=a1; path=/, other=2; path=/', 'a1'],
  ['other=2; _api_session_token=a1; path=/', null],
  ['_api_session_token=a1', null],
  [null, null],
])('the cookies %p contain the token %p', (cookies, token) => {
  expect(readSessionToken(responseWith(cookies))).toBe(token);
});
