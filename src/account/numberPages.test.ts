/*
 * Runs the account pages that ask for a confirmation number, and the two pages that lead to them,
 * against a fake server and fake page stacks. A test opens a form, calls its methods as the screen
 * would, answers the waiting request, and then compares the alert text, the logged-in user and the
 * name of the top page. The stacks, the server's requests, the alert mock and the login state are
 * shared, so they are set up again before each test. A response has to be given before its alert
 * can be read or closed.
 */
import { mockSms, server, settle } from '../core/testing';
import { login } from '../core/loginNode';
import { showAlert } from '../platform/alert';
import { keyValueStore } from '../platform/keyValueStore';
import { alertTexts, cover, open, pressInAlert } from '../shell/routes/testPages';
import { page, startStacks } from '../shell/routes/testStacks';
import type { LoginUserRecord } from '../util/records';
import {
  makePasswordResetConfirmationNumberPage,
  makeQuitPage,
  makeUpdateMobileNumberConfirmationPage,
} from './ConfirmationPages';
import { makeQuitReasonsPage } from './QuitReasonsPage';
import { makeUpdateMobileNumberPage } from './UpdateMobileNumberPage';

jest.mock('../platform/keyboard', () => ({
  dismissKeyboard: jest.fn(),
  openKeyboard: jest.fn(),
  setKeyboardMode: jest.fn(),
}));

const old = { countryCallingCode: '82', mobileNumber: '01000000001' };
const phone = { countryCallingCode: '81', mobileNumber: '09012345678' };
const FAILED = '에러가 발생했습니다.';
const TAKEN = '이미 다른 사용자가 사용중인 휴대폰 번호입니다.';

let stacks: Awaited<ReturnType<typeof startStacks>>;
beforeEach(async () => {
  // Timers other than setImmediate are fake, so a delay passes only when a test advances the
  // clock.
  jest.useFakeTimers({ doNotFake: ['setImmediate'] });
  stacks = await startStacks();
  // These names show how many pages were closed: "Former" on top afterwards means that just "This"
  // was closed, while "Account" means that "Former" and "Password" were closed with it.
  for (const name of ['Account', 'Password', 'Former', 'This']) {
    stacks.root.records.push({ component: page(name), passProps: {} });
  }
  // Emptied after the stacks have started, so that the counts of waiting requests cover just what
  // the test itself sends.
  server.requests.length = 0;
  jest.mocked(showAlert).mockClear();
  login.setState({ status: 'LOGGED_IN', user: { eid: 'u1', ...old } as LoginUserRecord });
});

/** Dismisses the last alert and returns the top page. */
function closeAlert() {
  // The fourth argument of the alert holds its options. Without a previous alert this throws, so a
  // test cannot pass by closing nothing; an alert without onDismiss is accepted.
  jest.mocked(showAlert).mock.lastCall![3]?.onDismiss?.();
  stacks.root.slide();
  return stacks.root.names().at(-1);
}

/** Responds to the request that contains `sent`. Null means that the request failed. */
function respond(operation: string, status: string | null, sent = operation) {
  const request = server.take(sent);
  if (status === null) return request.end('error');
  // For example, "OK" becomes success: true with errorCode: null, and "WRONG_PASSWORD" becomes
  // success: false with that code.
  const result = { success: status === 'OK', errorCode: status === 'OK' ? null : status };
  // The first letter is left out so that both "updateMobileNumber" and
  // "sendUpdateMobileNumberConfirmationNumber" match. The other operations here get the bare
  // status string.
  const returnsObject = operation.includes('pdateMobileNumber');
  return request.respondWith({ me: { [operation]: returnsObject ? result : status } });
}

/**
 * Answers the question which account is logged in, asked after some requests fail. Null means that
 * nobody is.
 */
const respondToStatus = (checkStatus: object | null) =>
  server.take('checkStatus').respondWith({ login: { checkStatus } });

const CHECK = 'checkPasswordResetConfirmationNumber';
/**
 * The keys are also the names that respond() looks for in the request and uses in the response, so
 * they must equal the operations. The values are functions, so that each test gets a new page.
 */
const pages = {
  [CHECK]: makePasswordResetConfirmationNumberPage,
  updateMobileNumber: () =>
    makeUpdateMobileNumberConfirmationPage({ ...phone, password: 'old-pass' }),
  quit: () => makeQuitPage({ type: 'other', description: '이사' }),
};

const WRONG_FOR_RESET = '인증번호가 올바르지 않습니다. 다시 시도해주세요.';

describe('a confirmation number', () => {
  // Statuses without a text of their own, and failed requests, expect a general text. A row
  // without the last value expects the user's number to stay as it was.
  test.each<[keyof typeof pages, string | null, text: string, then: string, isChanged?: boolean]>([
    ['updateMobileNumber', 'OK', '휴대폰 번호가 변경되었습니다.', 'Account', true],
    ['updateMobileNumber', 'MOBILE_NUMBER_ALREADY_IN_USE', TAKEN, 'Account'],
    ['updateMobileNumber', 'WRONG_CONFIRMATION_NUMBER', '인증번호가 틀렸습니다.', 'Account'],
    [
      'updateMobileNumber',
      'CONFIRMATION_NUMBER_EXPIRED',
      '인증번호 시한이 만료됐습니다.',
      'Account',
    ],
    ['updateMobileNumber', 'WRONG_PASSWORD', FAILED, 'Account'],
    ['updateMobileNumber', null, FAILED, 'Account'],
    [CHECK, 'WRONG_CONFIRMATION_NUMBER', WRONG_FOR_RESET, 'Former'],
    [CHECK, null, WRONG_FOR_RESET, 'Former'],
    ['quit', 'WRONG_CONFIRMATION_NUMBER', FAILED, 'Former'],
  ])('%s, status %s: "%s"', async (operation, status, text, then, isChanged = false) => {
    const form = open(stacks, pages[operation]());
    // The spaces must be gone from the request: the text expected below has quotes directly around
    // 1234, escaped because the query is sent inside a JSON string.
    form.updateConfirmationNumber(' 1234 ');
    void form.submitConfirmationNumber();
    // The second press comes before any response, so it must not add a request.
    void form.submitConfirmationNumber();
    expect(server.waiting()).toBe(1);
    await respond(operation, status, 'confirmationNumber: \\"1234\\"');
    // Not every row leads to this second request. Answering with the old number says that the
    // change did not happen, so the error text is still expected.
    if (server.waiting() > 0) await respondToStatus(old);
    expect(alertTexts()).toBe(` / ${text}`);
    expect(login.state.user).toMatchObject(isChanged ? phone : old);
    expect(closeAlert()).toBe(then);
  });

  test.each(Object.keys(pages) as (keyof typeof pages)[])(
    'keeps the page open if the session has expired: %s',
    async operation => {
      const form = open(stacks, pages[operation]());
      form.updateConfirmationNumber('1234');
      void form.submitConfirmationNumber();
      await server.take(operation).refuse('ACCESS_ERROR');
      expect(alertTexts()).toBe('앱에서 로그아웃 되었습니다. / 다시 로그인을 해주세요.');
      // Declining to log in must leave the page as it was, with the number still entered and the
      // button ready for another press.
      pressInAlert('취소');
      expect(closeAlert()).toBe('This');
      expect(form.state).toMatchObject({ confirmationNumber: '1234', buttonPressed: false });
    },
  );

  test('opens the page for the new password, even a second time', async () => {
    const form = open(stacks, pages[CHECK]());
    form.updateConfirmationNumber('1234');
    // Taking the opened page off the stack again stands for going back to the form. The second
    // round works only if the form accepts a press after an earlier success.
    for (const _ of ['first', 'again']) {
      void form.submitConfirmationNumber();
      await respond(CHECK, 'OK');
      const { component, passProps } = stacks.root.records.pop()!;
      expect(component.getName()).toBe('PasswordResetPage');
      expect(passProps).toEqual({ confirmationNumber: '1234' });
      stacks.root.slide();
    }
    expect(showAlert).not.toHaveBeenCalled();
  });

  test('changes the mobile number even if the response got lost', async () => {
    void open(stacks, pages.updateMobileNumber()).submitConfirmationNumber();
    await respond('updateMobileNumber', null);
    // The request failed, but the server already reports the new number. That counts as success,
    // with the same text as after "OK".
    await respondToStatus(phone);
    expect(alertTexts()).toBe(' / 휴대폰 번호가 변경되었습니다.');
    expect(login.state.user).toMatchObject(phone);
  });

  test('changes the mobile number without an alert if the user has left the page', async () => {
    const form = open(stacks, pages.updateMobileNumber());
    void form.submitConfirmationNumber();
    // Another page covers the form before the response arrives. The account must still be updated,
    // but the result is not shown over the other page.
    cover(stacks);
    await respond('updateMobileNumber', 'OK');
    expect(login.state.user).toMatchObject(phone);
    expect(showAlert).not.toHaveBeenCalled();
  });

  test('does not change the account of another user who has logged in since', async () => {
    const form = open(stacks, pages.updateMobileNumber());
    void form.submitConfirmationNumber();
    await login.forgetUser();
    // The second user starts with the same old number, so a late response that was applied to the
    // wrong account would show up as a changed number.
    login.setState({ user: { eid: 'u2', ...old } as LoginUserRecord });
    await respond('updateMobileNumber', 'OK');
    expect(login.state.user).toMatchObject(old);
  });

  test('is not sent again if its SMS arrives after it was accepted', async () => {
    const form = open(stacks, pages.updateMobileNumber());
    form.updateConfirmationNumber('1234');
    void form.submitConfirmationNumber();
    // One SMS arrives while the request is waiting and another after it was accepted. Advancing
    // the clock gives a delayed sending time to happen before the requests are counted.
    mockSms.receive('( 1234 )');
    await respond('updateMobileNumber', 'OK');
    mockSms.receive('( 1234 )');
    jest.advanceTimersByTime(300);
    expect(server.waiting()).toBe(0);
  });
});

/** Deletes the account, while the request to log out fails. */
async function closeAccount({ isLeft = false } = {}) {
  // Stored data that has to be gone once the account is deleted, although the request to log out
  // fails.
  await keyValueStore.set('saved_drafts', '["김하늘의 글"]');
  const form = open(stacks, pages.quit());
  void form.submitConfirmationNumber();
  if (isLeft) cover(stacks);
  // Finding the request by this text also checks that the reason and its description reach the
  // server.
  await respond('quit', 'OK', 'type: \\"other\\", description: \\"이사\\"');
  await server.take('{logout}').end('error');
  expect(await keyValueStore.get('saved_drafts')).toBeNull();
}

const CLOSED =
  '탈퇴 처리되었습니다. 사용자 데이터는 2주 후에 완전히 삭제됩니다. 그 전에 데이터를 복구하려면 help@nuvico.kr 으로 문의하세요.';

// Without a response to the deletion, the login status decides: an account that still answers
// means it failed, and null means that it is closed.
test.each([
  ['somebody is still logged in', { eid: 'u1' }, FAILED],
  ['nobody is logged in any more', null, CLOSED],
])('deleting an account without getting a response while %s', async (_, checkStatus, text) => {
  const form = open(stacks, pages.quit());
  void form.submitConfirmationNumber();
  await respond('quit', null);
  await respondToStatus(checkStatus);
  expect(alertTexts()).toBe(` / ${text}`);
});

describe('a deleted account', () => {
  test('is removed from the phone immediately, and logged out after the alert, even if the logout fails', async () => {
    await closeAccount();
    expect(alertTexts()).toBe(` / ${CLOSED}`);
    // The user stays in the login state while the alert is open, and is removed when it is
    // dismissed.
    expect(login.state.user).not.toBeNull();
    closeAlert();
    expect(login.state.user).toBeNull();
  });

  test('is logged out without an alert if the user has left the page', async () => {
    await closeAccount({ isLeft: true });
    expect(showAlert).not.toHaveBeenCalled();
    expect(login.state.user).toBeNull();
  });

  test('needs a press on the button: an SMS sends nothing, not even after a wrong number', async () => {
    const form = open(stacks, pages.quit());
    mockSms.receive('( 1234 )');
    jest.advanceTimersByTime(300);
    expect(server.waiting()).toBe(0);

    form.updateConfirmationNumber('9999');
    void form.submitConfirmationNumber();
    // This SMS arrives while 9999 is being checked. It replaces the number in the field, as the
    // last line expects, but must not send it once 9999 is refused.
    mockSms.receive('( 1234 )');
    await respond('quit', 'WRONG_CONFIRMATION_NUMBER');
    jest.advanceTimersByTime(300);
    await settle();
    expect(server.waiting()).toBe(0);
    expect(form.state.confirmationNumber).toBe('1234');
  });
});

const SEND = 'sendUpdateMobileNumberConfirmationNumber';

test('a new mobile number can be corrected and sent again after an error', async () => {
  const form = open(stacks, makeUpdateMobileNumberPage({ password: 'old-pass' }));
  expect(form.state.countryCallingCode).toBe('82');
  form.updateMobileNumber('010-0000-0002');
  // The same form is used for all three errors, so each round also proves that the one before left
  // the page open and able to send.
  for (const [status, text] of [
    ['MOBILE_NUMBER_ALREADY_IN_USE', TAKEN],
    ['WRONG_PASSWORD', FAILED],
    [null, FAILED],
  ] as const) {
    void form.submitPhoneNumber();
    await respond(SEND, status);
    expect(alertTexts()).toBe(` / ${text}`);
    expect(closeAlert()).toBe('This');
  }
  // The prefix is split off and the rest gets its leading zero: "+82 10-7777-8888" is passed on as
  // "82" and "01077778888".
  form.updateMobileNumber('+82 10-7777-8888');
  void form.submitPhoneNumber();
  await respond(SEND, 'OK');
  expect(stacks.root.records.at(-1)!.passProps).toEqual({
    countryCallingCode: '82',
    mobileNumber: '01077778888',
    password: 'old-pass',
  });
});

test('the reasons for quitting open the next page after the SMS was requested', async () => {
  const form = open(stacks, makeQuitReasonsPage());
  // Without a chosen reason nothing is sent.
  form.submit();
  expect(server.waiting()).toBe(0);
  form.choose('difficult');
  // The second choice replaces the first, so the next page receives "other" and not "difficult".
  form.choose('other');
  form.updateDescription(' 이사 ');
  // After a failure the form must accept another press, without the reason being chosen again.
  for (const status of [null, 'TOO_MANY']) {
    form.submit();
    await respond('sendQuitConfirmationNumber', status);
    expect(alertTexts()).toBe(` / ${FAILED}`);
  }
  form.submit();
  await respond('sendQuitConfirmationNumber', 'OK');
  expect(stacks.root.records.at(-1)!.passProps).toEqual({ type: 'other', description: ' 이사 ' });
});
