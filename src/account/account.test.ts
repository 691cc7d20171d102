/*
 * Tests the account pages against a fake server and a page stack, without rendering the views.
 * Each test opens a node as the top page, calls its methods as the view would, and answers the
 * requests by hand. Then it checks the alert, the logged-in user and the remaining pages. The
 * shared tables run the same scenarios for five operations: repeated presses, lost responses, an
 * expired session and a page left too early.
 */
import { server } from '../core/testing';
import { login } from '../core/loginNode';
import { me } from '../core/meNode';
import { modal } from '../core/modalNode';
import { showAlert } from '../platform/alert';
import { alertTexts, cover, open, pressInAlert } from '../shell/routes/testPages';
import { page, startStacks } from '../shell/routes/testStacks';
import type { LoginUserRecord } from '../util/records';
import { samplePost } from '../../sandbox/samples';
import { makeEditUserInfoPage } from './EditUserInfoPage';
import { makeEnterPasswordPage } from './EnterPasswordPage';
import { passwordError } from './NewPasswordForm';
import type { makeNewPasswordForm } from './NewPasswordForm';
import {
  makePasswordResetPage,
  makeSetPasswordPage,
  makeUpdatePasswordPage,
} from './NewPasswordPages';
import { makeUpdateLoginPage } from './UpdateLoginPage';

jest.mock('../platform/keyboard', () => ({
  dismissKeyboard: jest.fn(),
  setKeyboardMode: jest.fn(),
}));

let stacks: Awaited<ReturnType<typeof startStacks>>;
beforeEach(async () => {
  // Faked timers let a test cross the 300 ms delay of the password validation by hand.
  jest.useFakeTimers({ doNotFake: ['setImmediate'] });
  stacks = await startStacks();
  // Gives the pages that close two or three pages something to close. The tested form takes the
  // place of 'Last'.
  for (const name of ['Account', 'Password', 'Number', 'Last']) {
    stacks.root.records.push({ component: page(name), passProps: {} });
  }
  const user = {
    eid: 'u1',
    login: 'haneul_eats',
    passwordStatus: 'not_set',
    gender: 'female',
    birthDate: { year: 1992, month: 5, day: 17 },
    blockExternalSearch: false,
  } as LoginUserRecord;
  login.setState({ user });
  // The post is there to show whether a change of the user also reaches the user's posts.
  me.setState({ posts: [samplePost()] });
  // Drops earlier requests, so that the tests count and take just their own.
  server.requests.length = 0;
  jest.mocked(showAlert).mockClear();
});

/**
 * The keys are also the names of the server operations, so one name selects the form, the request
 * to take and the field of the response.
 */
const pages = {
  checkPassword() {
    const form = makeEnterPasswordPage({ nextPage: page('Next') });
    form.updatePassword('old-pass');
    return form;
  },
  updateLogin() {
    const form = makeUpdateLoginPage({ password: 'old-pass' });
    // Sets the validation result directly, so no validation request gets between the submission
    // and its response.
    form.id.setState({ login: 'one_bowl', loginInputStatus: 'valid' });
    return form;
  },
  resetPassword: () => withPassword(makePasswordResetPage({ confirmationNumber: '1234' })),
  updatePassword: () => withPassword(makeUpdatePasswordPage({ password: 'old-pass' })),
  setPassword: () => withPassword(makeSetPasswordPage()),
};

/**
 * The validation timers are not advanced, so both status icons stay null. Submitting works all the
 * same, because it checks the texts themselves.
 */
function withPassword(form: ReturnType<typeof makeNewPasswordForm>) {
  form.updatePassword('new-pass');
  form.updatePasswordConfirm('new-pass');
  return form;
}

const sent = {
  checkPassword: 'checkPassword(password: "old-pass")',
  updateLogin: 'updateLogin(login: "one_bowl", password: "old-pass")',
  resetPassword: 'resetPassword(newPassword: "new-pass", confirmationNumber: "1234")',
  updatePassword: 'updatePassword(newPassword: "new-pass", password: "old-pass")',
  setPassword: 'setPassword(newPassword: "new-pass")',
};

const account = ['TabBarPage', 'Account'];
/**
 * Closing two pages leaves `all.slice(0, -2)`, which ends with 'Password'. Closing three leaves
 * `account`.
 */
const all = [...account, 'Password', 'Number', 'Last'];
const ERROR = '에러가 발생했습니다.';
const WRONG = '비밀번호가 일치하지 않습니다.';
const isSet = { passwordStatus: 'set' } as const;

/** Responds to the check of the new password, which follows a change without a response. */
const respondToCheck = (status: string) =>
  server
    .take('checkPassword(password: \\"new-pass\\")')
    .respondWith({ me: { checkPassword: status } });

test.each(['resetPassword', 'updatePassword', 'setPassword'] as const)(
  'a new password is accepted even if the response to %s got lost',
  async operation => {
    open(stacks, pages[operation]()).submit();
    await server.take(operation).end('timeout');
    // A lost response is not an error yet. The new password is checked first, and OK proves that
    // the change had reached the server.
    expect(showAlert).not.toHaveBeenCalled();
    await respondToCheck('OK');
    expect(alertTexts()).toMatch(/비밀번호가 (변경|설정)되었습니다/);
    expect(login.state.user).toMatchObject(isSet);
  },
);

const respondToStatus = (handle: string) =>
  server.take('checkStatus').respondWith({ login: { checkStatus: { login: handle } } });

test('a new id is accepted even if its response got lost', async () => {
  open(stacks, pages.updateLogin()).submit();
  await server.take('updateLogin').end('timeout');
  await respondToStatus('one_bowl');
  expect(alertTexts()).toBe(' / 사용자 ID가 변경됐습니다.');
  expect(login.state.user).toMatchObject({ login: 'one_bowl' });
});

/** Null means that the request failed. */
test.each<[keyof typeof pages, string | null, string, string[], Partial<LoginUserRecord>?]>([
  ['checkPassword', 'WRONG_PASSWORD', WRONG, all],
  ['checkPassword', 'LOCKED', ERROR, all],
  ['checkPassword', null, ERROR, all],
  ['updateLogin', 'OK', '사용자 ID가 변경됐습니다.', all.slice(0, -2), { login: 'one_bowl' }],
  ['updateLogin', 'SAME_AS_OLD_LOGIN', '이전과 동일한 사용자 ID입니다.', all],
  ['updateLogin', 'NOT_VALID_LOGIN', '사용할 수 없는 사용자 ID입니다.', all],
  ['updateLogin', 'NOT_VALID_PASSWORD', WRONG, all],
  ['updateLogin', 'LOCKED', ERROR, all],
  ['updateLogin', null, ERROR, all],
  ['resetPassword', 'OK', '비밀번호가 변경되었습니다.', account, isSet],
  ['resetPassword', 'WRONG_CONFIRMATION_NUMBER', ERROR, account],
  ['resetPassword', null, ERROR, account],
  ['updatePassword', 'OK', '비밀번호가 변경되었습니다.', all.slice(0, -2), isSet],
  ['updatePassword', 'WRONG_PASSWORD', ERROR, all.slice(0, -2)],
  ['updatePassword', null, ERROR, all.slice(0, -2)],
  ['setPassword', 'OK', '비밀번호가 설정되었습니다.', all.slice(0, -1), isSet],
  [
    'setPassword',
    'PASSWORD_ALREADY_SET',
    '비밀번호가 이미 설정돼 있습니다.',
    all.slice(0, -1),
    isSet,
  ],
  ['setPassword', null, ERROR, all.slice(0, -1)],
])('%s, status %s: "%s"', async (operation, status, text, stack, change = {}) => {
  // Kept to compare with the user afterwards. A row without a fifth value expects no change at
  // all.
  const { user } = login.state;
  const form = open(stacks, pages[operation]());
  form.submit();
  // The second press must not send anything, so one request is waiting.
  form.submit();
  expect(server.waiting()).toBe(1);
  const request = server.take(operation);
  expect(request.text).toBe(`me {${sent[operation]}}`);
  await (status === null
    ? request.end('timeout')
    : request.respondWith({ me: { [operation]: status } }));
  // After a timeout, the operations that change something ask the server what has become of it.
  // These answers say that the old id or password still holds, so the error is shown.
  if (server.waiting() > 0) {
    await (operation === 'updateLogin'
      ? respondToStatus('haneul_eats')
      : respondToCheck('WRONG_PASSWORD'));
  }
  // The title of these alerts is empty, hence nothing before the slash.
  expect(alertTexts()).toBe(` / ${text}`);
  expect(login.state.user).toEqual({ ...user, ...change });
  const isChanged = Object.keys(change).length > 0;
  // Compares identity, not content: after a change the post must refer to the very same user
  // object as the login node. Without one, the sample post keeps its own.
  expect(me.state.posts[0]!.user === login.state.user).toBe(isChanged);

  // Leaving the form hangs on closing the alert, by whatever means. Alerts without onDismiss leave
  // the stack as it is.
  jest.mocked(showAlert).mock.lastCall![3]!.onDismiss?.(); // as Android's back button does
  stacks.root.slide();
  expect(stacks.root.names()).toEqual(stack);
});

test.each(Object.keys(pages) as (keyof typeof pages)[])(
  '%s keeps its page open if the session has expired',
  async name => {
    const form = open(stacks, pages[name]());
    form.submit();
    await server.take(name).refuse('ACCESS_ERROR');
    expect(alertTexts()).toBe('앱에서 로그아웃 되었습니다. / 다시 로그인을 해주세요.');
    // Declining to log in again keeps the form, and the reset isSending lets the user submit once
    // more.
    pressInAlert('취소');
    stacks.root.slide();
    expect(stacks.root.names()).toEqual(all);
    expect(form.state.isSending).toBe(false);
  },
);

test.each<[keyof typeof pages, Partial<LoginUserRecord>]>([
  ['checkPassword', {}],
  ['updateLogin', { login: 'one_bowl' }],
  ['resetPassword', isSet],
  ['updatePassword', isSet],
  ['setPassword', isSet],
])('the response to %s only updates the account after leaving the page', async (name, change) => {
  const { user } = login.state;
  const form = open(stacks, pages[name]());
  form.submit();
  // With another page on top, the response must still update the user, but neither show an alert
  // nor close pages.
  cover(stacks);
  await server.take(name).respondWith({ me: { [name]: 'OK' } });
  expect(login.state.user).toEqual({ ...user, ...change });
  expect(showAlert).not.toHaveBeenCalled();
  expect(stacks.root.names()).toEqual(all);
  expect(form.state.isSending).toBe(false);
});

test('a new id stays valid even if the server then reports it as taken', async () => {
  const form = open(stacks, pages.updateLogin());
  // Not awaited, because the validation has to be still under way when the id is submitted.
  void form.id.validateLogin(); // pressing the button blurs the field
  form.submit();
  const result = { success: false, errorCode: 'UNAVAILABLE' };
  // This answer arrives while the update is pending. The page no longer counts as typing then, so
  // UNAVAILABLE is ignored and the status stays 'valid'.
  await server.take('validateNewLogin').respondWith({ login: { validateNewLogin: result } });
  await server.take('updateLogin').respondWith({ me: { updateLogin: 'OK' } });
  expect(form.id.state.loginInputStatus).toBe('valid');
});

test('the right password opens the next page, which gets it', async () => {
  const form = open(stacks, pages.checkPassword());
  form.submit();
  await server.take('checkPassword').respondWith({ me: { checkPassword: 'OK' } });
  expect(stacks.root.names().at(-1)).toBe('Next');
  expect(stacks.root.records.at(-1)!.passProps).toEqual({ password: 'old-pass' });
});

test('the password reset opens after its SMS was requested', async () => {
  const form = open(stacks, pages.checkPassword());
  // A failed request, a refusal and a success, one after the other on the same form. Each round
  // can send again because the one before has ended.
  const statuses = [null, 'TOO_MANY_REQUESTS', 'OK'];
  for (const status of statuses) {
    form.sendNumber();
    form.sendNumber();
    const request = server.take('sendPasswordResetConfirmationNumber');
    // Taking one request leaves none, so the second call has not sent another.
    expect(server.waiting()).toBe(0);
    if (status === null) await request.end('error');
    else await request.respondWith({ me: { sendPasswordResetConfirmationNumber: status } });
    // In the last round this still sees the alert of the round before, since OK shows none. The
    // count after the loop confirms that: two alerts for three rounds.
    expect(alertTexts()).toBe(` / ${ERROR}`);
  }
  expect(showAlert).toHaveBeenCalledTimes(2);
  expect(stacks.root.names().at(-1)).toBe('PasswordResetConfirmationNumberPage');
});

// The cases lie on both sides of the limits: 7 characters fail and 8 pass, 20 pass and 21 fail.
// Other characters such as Hangul are accepted, but do not replace the Latin letter. A space, '?'
// or '~' does not count as the required digit or symbol.
describe('a new password', () => {
  test.each([
    ['abc1234', '8자 이상'],
    ['abcd1234', null],
    ['abcdefgh-', null],
    ['한글비밀번호a1', null],
    ['aaaaaaaaaaaaaaaaaaa1', null],
    ['aaaaaaaaaaaaaaaaaaaa1', '20자 이하'],
    ['abcdefgh', '영문 알파벳과'],
    ['abcd efgh?~', '영문 알파벳과'],
    ['12345678', '영문 알파벳과'],
    ['한글비밀번호1234', '영문 알파벳과'],
  ])('"%s": %s', (password, text) => {
    if (text === null) expect(passwordError(password)).toBeNull();
    else expect(passwordError(password)).toContain(text);
  });

  test('can be sent after a typo in the first field was corrected', () => {
    const form = open(stacks, makeSetPasswordPage());
    form.updatePassword('new-pasx');
    form.updatePasswordConfirm('new-pass');
    expect(form.state).toMatchObject({ passwordStatus: null, passwordConfirmStatus: null });
    // Runs both delayed validations. 'new-pasx' has 8 characters of both kinds and is valid by
    // itself, while the second field differs from it.
    jest.advanceTimersByTime(300);
    expect(form.state).toMatchObject({ passwordStatus: 'valid', passwordConfirmStatus: 'invalid' });
    form.updatePassword('new-pass');
    // The texts match now, but the second field is still marked as invalid until the delay has
    // passed. Validating the first field then validates the second again.
    expect(form.validate()).toBe(false);
    jest.advanceTimersByTime(300);
    expect(form.validate()).toBe(true);
    // The reverse case: both icons still say valid, but the texts differ again, so the fresh check
    // refuses.
    form.updatePassword('new-pass!');
    expect(form.validate()).toBe(false);
  });

  test('shows an alert on pages without status icons', () => {
    const form = open(stacks, makePasswordResetPage({ confirmationNumber: '1234' }));
    // The empty password fails for its length. With a good one, the empty confirmation is the next
    // obstacle, and neither attempt reaches the server.
    form.submit();
    expect(alertTexts()).toContain('8자 이상');
    form.updatePassword('new-pass');
    form.submit();
    expect(alertTexts()).toBe(` / ${WRONG}`);
    expect(server.waiting()).toBe(0);
  });
});

test('the account page sends its changes, and closes after the server has accepted them', async () => {
  const form = open(stacks, makeEditUserInfoPage());
  form.selectGender();
  // Picks the gender through the callback that the opened modal was given, as pressing an option
  // would.
  (modal.state.props as { select: (gender: string) => void }).select('other');
  // Allowing is the opposite of the stored flag: false here is sent as `blockExternalSearch:
  // true`.
  form.allowSearch(false);
  form.submit();
  await server.take('updateUserInfo').end('error');
  expect(alertTexts()).toBe('네트워크 에러가 발생했습니다. / 연결상태 확인 후 다시 시도해주세요.');
  // The failed request leaves the user untouched, yet the form keeps its edits, so the next
  // submission sends them again.
  expect(login.state.user).toMatchObject({ gender: 'female', blockExternalSearch: false });

  form.submit();
  const request = server.take('updateUserInfo');
  expect(request.text).toContain(
    'gender: "other", birthYear: 1992, birthMonth: 5, birthDay: 17, blockExternalSearch: true',
  );
  // The birth date is sent as three numbers, but comes back as one string.
  const info = { gender: 'other', birthDate: '1992-05-17', blockExternalSearch: true };
  await request.respondWith({ me: { updateUserInfo: info } });
  expect(login.state.user).toMatchObject({ gender: 'other', blockExternalSearch: true });
  stacks.root.slide();
  expect(stacks.root.names()).toEqual(all.slice(0, -1));
});

test('the account page merges its changes with the late response to earlier ones', async () => {
  const former = open(stacks, makeEditUserInfoPage());
  former.choose({ gender: 'other' });
  former.submit();
  // Opened while the first request is pending, so it starts from the old gender.
  const form = open(stacks, makeEditUserInfoPage());
  form.allowSearch(false);
  const info = { gender: 'other', birthDate: '1992-05-17', blockExternalSearch: false };
  await server.take('updateUserInfo').respondWith({ me: { updateUserInfo: info } });
  // The gender comes from the late response. The search flag was edited here, so the response's
  // false must not overwrite it.
  expect(form.info()).toMatchObject({ gender: 'other', blockExternalSearch: true });
});

test('an account without a password must get one first', () => {
  const form = open(stacks, makeEditUserInfoPage());
  // Changing the id needs a password to confirm it, so an account without one gets a hint instead
  // of the page.
  form.changeLogin();
  expect(alertTexts()).toContain('먼저 설정해 주세요!');
  form.changePassword();
  expect(stacks.root.names().at(-1)).toBe('SetPasswordPage');
  stacks.root.slide();
  // The same form follows the change: the next press asks for the current password rather than for
  // a first one.
  login.updateUser({ passwordStatus: 'set' });
  form.changePassword();
  expect(stacks.root.names().at(-1)).toBe('EnterPasswordPage');
});
