import type { Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/server';
import { drag } from './finger';
import { button, readAlert } from './onTop';
import { openAccount } from './settings';
import { expect, test } from './test';
import { waitForListeners } from './waitForListeners';

const HANEUL = '01000000001';
const DOYUN = '01000000002';

const field = (page: Page, name: string) => page.getByRole('textbox', { name }).last();

/** Leaves a page as the phone does it; Android's first "back" puts the keyboard away. */
const leave = {
  android: async (page: Page) => {
    await page.goBack();
  },
  ios: (page: Page) => drag(page, { x: 5, y: 400 }, { x: 300, y: 400 }),
};

/**
 * Presses "다음" and goes back before the server answers `question`. What follows in a walk needs the page
 * that then lies on top: an answer that opened or said anything would be in its way.
 */
async function leaveTooEarly(
  page: Page,
  sandbox: Sandbox,
  os: keyof typeof leave,
  question: string,
) {
  sandbox.setTrouble({ delay: 2500, only: question });
  const answer = page.waitForResponse(response =>
    Boolean(response.request().postData()?.includes(question)),
  );
  await button(page, '다음').click();
  await leave[os](page);
  await answer;
  sandbox.setTrouble({ delay: 0, only: '' });
}

/** Presses "다음" while the server fails. */
async function failOnce(page: Page, sandbox: Sandbox, question: string) {
  sandbox.setTrouble({ responses: 'error', only: question });
  await button(page, '다음').click();
  await readAlert(page, '에러가 발생했습니다.');
  sandbox.setTrouble({ responses: 'normal', only: '' });
}

async function chooseReason(page: Page) {
  await button(page, '탈퇴하기').click();
  await page.getByRole('radio', { name: '기타' }).click();
}

/** Nobody is logged in, and the phone knows nothing of the one who was. */
async function expectNobody(page: Page) {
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
  test(`${os}: a new number, mistyped, corrected, confirmed`, async ({ openApp, sandbox }) => {
    const send = 'sendUpdateMobileNumberConfirmationNumber';
    const page = await openApp({ os, user: HANEUL });
    const openNumber = async () => {
      await button(page, /^휴대폰/).click();
      await field(page, '비밀번호').fill('old-pass');
      await button(page, '다음').click();
      await field(page, '전화번호').fill('01077778888');
    };
    const confirm = async (typed?: string) => {
      await button(page, '다음').click();
      await expect(page.getByText(/^010-7777-8888로/)).toBeVisible();
      await field(page, '인증번호').fill(typed ?? sandbox.confirmations.sent[0]!.number);
      await button(page, '확인').click();
    };

    await openAccount(page);
    await openNumber();
    await leaveTooEarly(page, sandbox, os, send);
    await button(page, '다음').click();
    await field(page, '전화번호').fill(DOYUN);
    await button(page, '다음').click();
    await readAlert(page, '이미 다른 사용자가 사용중인 휴대폰 번호입니다.');
    await field(page, '전화번호').fill('01077778888');
    await failOnce(page, sandbox, send);
    await confirm('12');
    await readAlert(page, '인증번호가 틀렸습니다.');
    await expect(button(page, '휴대폰 +82 10-0000-0001')).toBeVisible();

    await openNumber();
    await confirm();
    await readAlert(page, '휴대폰 번호가 변경되었습니다.');
    await expect(button(page, '휴대폰 +82 10-7777-8888')).toBeVisible();
    expect(sandbox.world.users.get('u1')!.mobileNumber).toBe('01077778888');
  });

  test(`${os}: an account is closed by its owner alone, and nothing of it stays`, async ({
    openApp,
    sandbox,
  }) => {
    const send = 'sendQuitConfirmationNumber';
    const page = await openApp({ os, user: HANEUL });
    await waitForListeners(page, sandbox);
    await page.evaluate(() => localStorage.setItem('nuvico:store:saved_drafts', '["김하늘의 글"]'));
    await openAccount(page);
    await chooseReason(page);
    await leaveTooEarly(page, sandbox, os, send);
    await chooseReason(page);
    await failOnce(page, sandbox, send);
    await button(page, '다음').click();
    await expect(page.getByText(/^\+82 10-0000-0001로/)).toBeVisible();

    const { text: sms, number } = sandbox.confirmations.sent[0]!;
    if (os === 'android') sandbox.sendToPhone({ kind: 'sms', text: sms });
    else await field(page, '인증번호').fill(number);
    await expect(field(page, '인증번호')).toHaveValue(number);
    expect(sandbox.world.users.get('u1')!.account).toBe('active');
    await button(page, '탈퇴하기').click();
    await readAlert(page, /^탈퇴 처리되었습니다/);
    await expectNobody(page);
  });

  test(`${os}: an account is closed though the app ends before its alert is read`, async ({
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
    await expectNobody(page);
  });
}
