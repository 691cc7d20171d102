import type { Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/server';
import { drag } from './gestures';
import { button, expectAlert } from './onTop';
import { openAccount } from './settings';
import { expect, test } from './test';
import { waitForListeners } from './waitForListeners';

const HANEUL = '01000000001';
const DOYUN = '01000000002';

const field = (page: Page, name: string) => page.getByRole('textbox', { name }).last();

/** Leaves a page without its back button. On Android, the first "back" only closes the keyboard. */
const leave = {
  android: async (page: Page) => {
    await page.goBack();
  },
  ios: (page: Page) => drag(page, { x: 5, y: 400 }, { x: 300, y: 400 }),
};

/**
 * Presses "다음" and leaves the page before the response to this query arrives. The rest of the test fails if
 * the late response opens a page or an alert.
 */
async function leaveBeforeResponse(
  page: Page,
  sandbox: Sandbox,
  os: keyof typeof leave,
  query: string,
) {
  sandbox.setTrouble({ delay: 2500, only: query });
  const responded = page.waitForResponse(response =>
    Boolean(response.request().postData()?.includes(query)),
  );
  await button(page, '다음').click();
  await leave[os](page);
  await responded;
  sandbox.setTrouble({ delay: 0, only: '' });
}

/** Presses "다음" while this query fails. */
async function submitWithError(page: Page, sandbox: Sandbox, query: string) {
  sandbox.setTrouble({ responses: 'error', only: query });
  await button(page, '다음').click();
  await expectAlert(page, '에러가 발생했습니다.');
  sandbox.setTrouble({ responses: 'normal', only: '' });
}

async function chooseReason(page: Page) {
  await button(page, '탈퇴하기').click();
  await page.getByRole('radio', { name: '기타' }).click();
}

/** Expects that nobody is logged in, and that the phone has no data of the previous user. */
async function expectLoggedOut(page: Page) {
  const skip = page.getByText('Skip');
  const me = page.getByRole('tab', { name: '내 정보' });
  await skip.or(me).first().waitFor();
  if (await skip.isVisible()) await skip.click();
  await me.click();
  await expect(button(page, '전화번호로 회원가입')).toBeVisible();
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain('김하늘');
}

test.beforeEach(({ expectErrors }) => expectErrors(/status of 500/));

for (const os of ['android', 'ios'] as const) {
  test(`${os}: a new mobile number is corrected and confirmed`, async ({ openApp, sandbox }) => {
    const send = 'sendUpdateMobileNumberConfirmationNumber';
    const page = await openApp({ os, user: HANEUL });
    const openNumberForm = async () => {
      await button(page, /^휴대폰/).click();
      await field(page, '비밀번호').fill('old-pass');
      await button(page, '다음').click();
      await field(page, '전화번호').fill('01077778888');
    };
    const confirm = async (number?: string) => {
      await button(page, '다음').click();
      await expect(page.getByText(/^010-7777-8888로/)).toBeVisible();
      await field(page, '인증번호').fill(number ?? sandbox.confirmations.sent[0]!.number);
      await button(page, '확인').click();
    };

    await openAccount(page);
    await openNumberForm();
    await leaveBeforeResponse(page, sandbox, os, send);
    await button(page, '다음').click();
    await field(page, '전화번호').fill(DOYUN);
    await button(page, '다음').click();
    await expectAlert(page, '이미 다른 사용자가 사용중인 휴대폰 번호입니다.');
    await field(page, '전화번호').fill('01077778888');
    await submitWithError(page, sandbox, send);
    await confirm('12');
    await expectAlert(page, '인증번호가 틀렸습니다.');
    await expect(button(page, '휴대폰 +82 10-0000-0001')).toBeVisible();

    await openNumberForm();
    await confirm();
    await expectAlert(page, '휴대폰 번호가 변경되었습니다.');
    await expect(button(page, '휴대폰 +82 10-7777-8888')).toBeVisible();
    expect(sandbox.world.users.get('u1')!.mobileNumber).toBe('01077778888');
  });

  test(`${os}: closing an account needs a confirmation number, and removes all its data from the phone`, async ({
    openApp,
    sandbox,
  }) => {
    const send = 'sendQuitConfirmationNumber';
    const page = await openApp({ os, user: HANEUL });
    await waitForListeners(page, sandbox);
    await page.evaluate(() => localStorage.setItem('nuvico:store:saved_drafts', '["김하늘의 글"]'));
    await openAccount(page);
    await chooseReason(page);
    await leaveBeforeResponse(page, sandbox, os, send);
    await chooseReason(page);
    await submitWithError(page, sandbox, send);
    await button(page, '다음').click();
    await expect(page.getByText(/^\+82 10-0000-0001로/)).toBeVisible();

    const { text: sms, number } = sandbox.confirmations.sent[0]!;
    if (os === 'android') sandbox.sendToPhone({ kind: 'sms', text: sms });
    else await field(page, '인증번호').fill(number);
    await expect(field(page, '인증번호')).toHaveValue(number);
    expect(sandbox.world.users.get('u1')!.account).toBe('active');
    await button(page, '탈퇴하기').click();
    await expectAlert(page, /^탈퇴 처리되었습니다/);
    await expectLoggedOut(page);
  });

  test(`${os}: the data of a closed account is removed even if the app ends during the alert`, async ({
    openApp,
  }) => {
    const page = await openApp({ os, user: HANEUL });
    await page.evaluate(() => localStorage.setItem('nuvico:store:saved_drafts', '["김하늘의 글"]'));
    await openAccount(page);
    await chooseReason(page);
    await button(page, '다음').click();
    await field(page, '인증번호').fill('0000');
    await button(page, '탈퇴하기').click();
    await page.getByText(/^탈퇴 처리되었습니다/).waitFor();
    await page.reload();
    await expectLoggedOut(page);
  });
}
